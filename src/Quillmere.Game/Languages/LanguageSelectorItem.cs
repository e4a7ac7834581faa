/*
 * Shows one language by name, keeps its code, and hands itself to the Modal_LanguageSelector above
 * it when tapped. A tap does not set the highlight here; that takes a call to the show or hide
 * method.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Languages;

/// <summary>A row of the language selector.</summary>
public sealed class LanguageSelectorItem : Component
{
    public Label label_languageName = null!;

    /// <summary>A word in that language.</summary>
    public Label greeting = null!;

    public SceneObject m_selectionHighlight = null!;

    private Modal_LanguageSelector? _selector;

    public string LanguageCode { get; private set; } = "";

    public void SetInfo(string languageName, string languageCode)
    {
        label_languageName.Text = languageName;
        LanguageCode = languageCode;
    }

    public void Event_Tapped()
    {
        // Looked up at the first tap and then kept; if none is found, the tap does nothing and the
        // next one searches again.
        _selector ??= SceneObject.FindAbove<Modal_LanguageSelector>();
        _selector?.Event_LanguageSelected(this);
    }

    public void ShowSelectionHighlight() => m_selectionHighlight.Active = true;

    public void HideSelectionHighlight() => m_selectionHighlight.Active = false;
}
