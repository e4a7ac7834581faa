/*
 * Lets an address out only if it matches the pattern: Submit insists on one, while EnterCode goes
 * ahead with null.
 */
using System.Text.RegularExpressions;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Privacy;

/// <summary>Asks for the address to which a copy of the data may go.</summary>
public sealed partial class ShowMyDataDialog() : GDPRDialog(DialogType.ShowMyData)
{
    public TextField input = null!;
    public SceneObject errorLine = null!;

    private string? ValidAddress => Address().IsMatch(input.Text) ? input.Text : null;

    protected override void OnCreate() => input.Changed += _ => errorLine.Active = false;

    public void EnterCode() => Controller.HideDialogWithEnterCodeRequest(ValidAddress);

    public void Submit()
    {
        if (ValidAddress is { } address)
            Controller.HideDialogWithShowMyDataResult(address);
        else
            errorLine.Active = true;
    }

    protected override void Prepare()
    {
        // Emptied before the error line is set, because the Changed handler puts that line out.
        input.Text = "";
        errorLine.Active = Option<bool>(DialogOptions.SHOW_ENTER_EMAIL_ERROR);
    }

    /// <summary>
    /// The part after the last dot must have 2 to 4 characters, so "info" passes and "museum" does
    /// not. Unlike $, \z refuses a trailing line break.
    /// </summary>
    [GeneratedRegex(@"^[\w\-.]+@([\w-]+\.)+[\w-]{2,4}\z")]
    private static partial Regex Address();
}
