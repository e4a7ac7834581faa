/*
 * Offers acceptance as its only answer, and picks the wording by whether the terms were accepted
 * before; without that option the text for new players is used.
 */
using Quillmere.Engine.Widgets;

namespace Quillmere.Privacy;

/// <summary>Asks the player to accept the terms of service.</summary>
public sealed class NoticeDialog() : GDPRDialog(DialogType.Notice)
{
    public Label body = null!;

    /// <summary>
    /// Stored by Prepare, as the text is filled again on regained focus.
    /// </summary>
    private bool _showForExistingPlayers;

    public void Accept() => Controller.HideDialogWithTermsOfServiceResult(accepted: true);

    protected override void Prepare() => _showForExistingPlayers = Option<bool>(DialogOptions.EXISTING_PLAYER_FIRST_TIME_AFTER_TELLURANT);

    protected override void FillTexts() => body.Text = _showForExistingPlayers
        ? Translator.Instance.GetPhrase(Phrase.Notice_BodyForExistingPlayers, "Quillmere", GDPRClientServiceConsts.COMPANY_NAME)
        : Translator.Instance.GetPhrase(Phrase.Notice_BodyForNewPlayers, GDPRClientServiceConsts.COMPANY_NAME);
}
