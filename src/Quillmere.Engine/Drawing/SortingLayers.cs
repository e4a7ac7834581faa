namespace Quillmere.Engine.Drawing;

/// <summary>The named layers inside one camera and queue, from the back to the front.</summary>
public static class SortingLayers
{
    public const string Default = "Default";

    private static readonly string[] _names = ["Backdrop", "Ground", Default, "Flying Objects", "Effects"];

    public static IReadOnlyList<string> Names => _names;

    internal static int DefaultNumber { get; } = Array.IndexOf(_names, Default);

    /// <summary>The place of a layer; an unknown name is reported and counts as the default layer.</summary>
    public static int NumberOf(string name)
    {
        var number = Array.IndexOf(_names, name);
        if (number >= 0)
            return number;

        Reports.ErrorOnce($"There is no sorting layer \"{name}\".");
        return DefaultNumber;
    }

    public static string NameOf(int number) => _names[Math.Clamp(number, 0, _names.Length - 1)];
}
