using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Privacy;

/// <summary>What the data-policy dialogs share: they show phrases, and turn each button into one call of their controller.</summary>
public abstract class GDPRDialog(DialogType type) : Component, IGDPRControllerAware
{
    private Dictionary<DialogOptions, object>? _options;

    /// <summary>None on a dialog that wants an answer.</summary>
    public Button? closeButton => SceneObject.Find("Book")?.Find("Close")?.Get<Button>();

    /// <summary>It only tells something, so the back key is as good as its one button.</summary>
    public virtual bool OnlyTells => false;

    protected GDPRDialogController Controller { get; private set; } = null!;

    protected override void OnEnable() => closeButton?.Tapped = () => Controller.HideDialog(closeAction: true);

    /// <summary>The player may have changed the system's language meanwhile.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!focused)
            return;

        Translator.SwitchTranslationViaSystemLanguage();
        FillAllTexts();
    }

    public void SetGDPRDialogController(GDPRDialogController controller) => Controller = controller;

    public GDPRDialogController GetGDPRDialogController() => Controller;

    public DialogType GetDialogType() => type;

    public virtual bool RequestShow(Dictionary<DialogOptions, object>? options)
    {
        _options = options;
        Prepare();
        FillAllTexts();
        return SceneObject.Active = true;
    }

    public bool RequestHide()
    {
        SceneObject.Active = false;
        return true;
    }

    public void Hide() => Controller.HideDialog(closeAction: false);

    /// <summary>Before each showing.</summary>
    protected virtual void Prepare() { }

    /// <summary>For the labels whose phrase depends on something.</summary>
    protected virtual void FillTexts() { }

    protected T Option<T>(DialogOptions key) where T : struct => _options?.GetValueOrDefault(key) as T? ?? default;

    private void FillAllTexts()
    {
        foreach (var label in SceneObject.GetAllBelow<PhraseLabel>(includeInactive: true))
            label.Fill();
        FillTexts();
    }
}
