using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Devices;

/// <summary>Shows an address that no program has opened, ready to be copied.</summary>
[StepOrder(-100)] // the back key is not for the page or the dialog below
public sealed class AddressNotice : Component
{
    // More could not be read; all of it is copied.
    private const int MostRows = 5;
    private const int MostInRow = 56;

    public Label address = null!;
    public Label copied = null!;

    private string _text = "";

    public static void Show(string address)
    {
        if (Stage.Current.Widgets.Root is not { } root || Stage.Current.Templates.Create(nameof(AddressNotice), root.SceneObject) is not { } made)
            return;

        var notice = made.Get<AddressNotice>()!;
        notice._text = Readable(address);
        notice.address.Text = Cut(notice._text);
    }

    public void Copy()
    {
        Stage.Input.WriteClipboard(_text);
        copied.Text = ScriptLocalization.Get("Script/Address_Copied");
    }

    public void Close() => SceneObject.Destroy();

    protected override void OnStep()
    {
        if (!Stage.Input.WasPressed(Key.Back))
            return;

        Stage.Input.UseUp(Key.Back);
        Close();
    }

    /// <summary>An address has no blank at which a label could break it.</summary>
    private static string Cut(string text)
    {
        var rows = text.Split('\n').SelectMany(static line => line.Chunk(MostInRow)).Select(static row => new string(row)).ToList();
        return string.Join('\n', rows.Take(MostRows)) + (rows.Count > MostRows ? "…" : "");
    }

    /// <summary>Of a letter, what would stand in it: nobody can read it in its address.</summary>
    private static string Readable(string address)
    {
        const string Letter = "mailto:";
        if (!address.StartsWith(Letter, StringComparison.OrdinalIgnoreCase))
            return address;

        var parts = address[Letter.Length..].Split('?', 2);
        var fields = parts.ElementAtOrDefault(1)?.Split('&').Select(static field => field.Split('=', 2).ElementAtOrDefault(1) ?? "") ?? [];
        return string.Join('\n', fields.Prepend(parts[0]).Select(Uri.UnescapeDataString).Where(static line => line.Length > 0));
    }
}
