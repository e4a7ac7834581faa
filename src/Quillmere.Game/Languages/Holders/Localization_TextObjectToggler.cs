using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Texts;

namespace Quillmere.Languages;

/// <summary>Holds a text in the world, mostly that of a term, and keeps it in the current language.</summary>
public sealed class Localization_TextObjectToggler : Localized
{
    public const string k_REPLACE_NUMBER_SIGN = "{#}";

    /// <summary>Shows the text in most languages.</summary>
    public TextRenderer? m_richLabel;

    /// <summary>Show it in Japanese, Korean and Chinese.</summary>
    public TextRenderer[] m_engineTextObjs = [];

    public bool m_pollForLanguageUpdate;

    private LanguagePoll _poll;
    private string? _term;
    private string? _shown;
    private string _prepend = "";
    private string _append = "";
    private string _replace = "";

    public bool IsRichLabelActive => m_richLabel is { SceneObject.Active: true };

    public bool IsEngineTextActive => m_engineTextObjs is [{ SceneObject.Active: true }, ..];

    private static bool UsesRichLabel => LanguageSource.languageIndex is not (7 or 8 or 12 or 13);

    /// <summary>Shows the translation between two fixed texts, with "{#}" replaced in it. Without a term the shown text stays.</summary>
    public void SetText_ByLocKey(string? locKey, string unlocalizedPrepend = "", string unlocalizedAppend = "",
        string unlocalizedReplace = "")
    {
        _term = locKey;
        if (string.IsNullOrEmpty(locKey))
            return;

        (_prepend, _append, _replace) = (unlocalizedPrepend, unlocalizedAppend, unlocalizedReplace);
        ShowTerm();
    }

    /// <summary>Shows a text that is no term.</summary>
    public void SetText(string text, string unlocalizedPrepend = "", string unlocalizedAppend = "")
    {
        (_prepend, _append) = (unlocalizedPrepend, unlocalizedAppend);
        Show(_prepend + text + _append);
    }

    public string GetText() => m_richLabel?.Text ?? (m_engineTextObjs.Length > 0 ? m_engineTextObjs[0].Text : "");

    public SceneObject? GetActiveTextGameObject() =>
        IsRichLabelActive ? m_richLabel!.SceneObject
        : IsEngineTextActive ? m_engineTextObjs[0].SceneObject
        : null;

    public override void OnLocalize(bool Force)
    {
        _poll.Look();
        FollowLanguage();
    }

    protected override void OnCreate()
    {
        var missing = m_engineTextObjs.Length == 0 ? nameof(m_engineTextObjs) : m_richLabel is null ? nameof(m_richLabel) : null;
        if (missing is not null)
        {
            ErrorSink.Report($"The text holder on \"{SceneObject.Name}\" has no {missing}.");
            SceneObject.Active = false;
        }
    }

    /// <summary>It may have been hidden while the language changed.</summary>
    protected override void OnEnable()
    {
        if (_poll.Look())
            FollowLanguage();
    }

    protected override void OnStep()
    {
        if (m_pollForLanguageUpdate && _poll.Step())
            FollowLanguage();
    }

    private void FollowLanguage()
    {
        ChooseRenderer();
        if (!string.IsNullOrEmpty(_term))
            ShowTerm();
        else if (_shown is not null)
            Show(_shown); // a number, say, which has other digits now
    }

    private void ShowTerm()
    {
        var text = _prepend + ScriptLocalization.Get(_term) + _append;
        Show(_replace.Length > 0 ? text.Replace(k_REPLACE_NUMBER_SIGN, _replace, StringComparison.Ordinal) : text);
    }

    private void Show(string text)
    {
        _shown = text;
        ChooseRenderer();
        if (m_richLabel is not null)
            (m_richLabel.Text, m_richLabel.BeginsAtRight) = (CPRConverter.GetDetectNumberByLocalize(text), LocalizeDetect.IsRight2Left);
        foreach (var plain in m_engineTextObjs)
            plain.Text = text;
    }

    private void ChooseRenderer()
    {
        m_richLabel?.SceneObject.Active = UsesRichLabel;
        foreach (var plain in m_engineTextObjs)
            plain.SceneObject.Active = !UsesRichLabel;
    }
}
