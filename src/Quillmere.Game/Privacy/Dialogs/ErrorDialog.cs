/*
 * Serves two kinds of failure with the same three labels: the CONNECTION_ERROR option picks the
 * set of phrases, and without it the general error is shown.
 */
using Quillmere.Engine.Widgets;

namespace Quillmere.Privacy;

/// <summary>Says that a request failed, or that there is no connection for it.</summary>
public sealed class ErrorDialog() : GDPRDialog(DialogType.Error)
{
    public Label title = null!;
    public Label body = null!;
    public Label caption = null!;

    /// <summary>
    /// Kept from Prepare because FillTexts runs again, without Prepare, when the game regains
    /// focus.
    /// </summary>
    private bool _connectionError;

    public override bool OnlyTells => true;

    protected override void Prepare() => _connectionError = Option<bool>(DialogOptions.CONNECTION_ERROR);

    protected override void FillTexts()
    {
        title.Text = Translator.Instance.GetPhrase(_connectionError ? Phrase.Connection_Error_Title : Phrase.Error_Title);
        body.Text = Translator.Instance.GetPhrase(_connectionError ? Phrase.Connection_Error_Body : Phrase.Error_Body);
        caption.Text = Translator.Instance.GetPhrase(_connectionError ? Phrase.Connection_Error_Ok : Phrase.Error_Ok);
    }
}
