/*
 * Shows a teaser dialog to players in one segment until a stored count reaches its limit. Show
 * checks both, picks the texts for the language, fades in and raises the count.
 */
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Services;

namespace Quillmere.Interface;

/// <summary>Tells some players, a few times, that something special is coming.</summary>
public sealed class Modal_Hype : ClosingDialog
{
    public Label titleLabel = null!;
    public Label descLabel = null!;
    public Label confirmLabel = null!;

    public void Show(List<string> segments)
    {
        var store = HWServices.GetDB();
        var shown = store.GetInt(HypeConstants.HYPE_POPUP_SHOWN, 0);
        // With a limit of 3 it shows at counts 0, 1 and 2; with no stored limit the default 0
        // blocks it at once.
        if (shown >= store.GetInt(HypeConstants.HYPE_POPUP_MAX_SHOW_COUNT, 0) || !segments.Contains(HypeConstants.HYPE_SEGMENT))
            return;

        var language = LanguageManager.CurrentLangaugeCode;
        // The title alone decides for title and description.
        var hasOwnTexts = HypeConstants.GetTitle(language).Length > 0;
        SetTitle(hasOwnTexts ? HypeConstants.GetTitle(language) : ScriptLocalization.Get("Script/Hype_Title"));
        SetDesc(hasOwnTexts ? HypeConstants.GetDesc(language) : ScriptLocalization.Get("Script/Hype_Body"));
        SetConfirm(HypeConstants.GetConfirm(language));
        FadeIn();
        store.SetInt(HypeConstants.HYPE_POPUP_SHOWN, shown + 1, flush: true);
    }

    public void SetTitle(string text) => titleLabel.Text = text;

    public void SetDesc(string text) => descLabel.Text = text;

    public void SetConfirm(string text) => confirmLabel.Text = text;
}
