/*
 * Sets its object's Active flag by whether the current language is English, on creation and, if
 * polling is on, when a later look finds another language. The first look always reports a change,
 * so creation always applies the flags.
 */
using Quillmere.Engine;

namespace Quillmere.Languages;

/// <summary>Shows its object in English only, or in all other languages only.</summary>
public sealed class Localization_ObjectHiderShower : Component
{
    public bool m_pollForLanguageUpdate;
    public bool m_showInEnglish;
    public bool m_showInNonEnglish = true;

    private LanguagePoll _poll;

    protected override void OnCreate()
    {
        if (_poll.Look())
            Apply();
    }

    protected override void OnStep()
    {
        if (m_pollForLanguageUpdate && _poll.Step())
            Apply();
    }

    private void Apply() => SceneObject.Active = LanguageManager.CurrentLanguageIsEnglish ? m_showInEnglish : m_showInNonEnglish;
}
