/*
 * Leads the player through pages of text, then on to the portal. The opener calls Initialize, and
 * all page turns go through TurnTo, which keeps the page in range and sets texts, pictures and
 * arrows together. Closing opens the portal if no quest amounts are recorded yet, and the info
 * popup otherwise.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.Portals;

/// <summary>A few pages on the portal, low on the screen, when it has just opened.</summary>
public sealed class PortalTutorial : FeaturePopup
{
    /// <summary>Terms, one for each page.</summary>
    public List<string> headers = [];

    /// <summary>
    /// Runs parallel to headers, so it needs at least as many entries.
    /// </summary>
    public List<string> messages = [];
    public List<SceneObject> pages = [];
    public Label headerLabel = null!;
    public Label messagesLabel = null!;
    public Label pageCountLabel = null!;
    public SceneObject m_obj_nextArrow = null!;
    public SceneObject m_obj_prevArrow = null!;
    public SceneObject m_obj_doneCheckmark = null!;

    private int _page;

    public override PopupType Type => PopupType.PortalTutorial;

    public void Initialize() => TurnTo(0);

    public void NextTutorial() => TurnTo(_page + 1);

    public void PreviousTutorial() => TurnTo(_page - 1);

    public void CloseTutorial()
    {
        Dismiss();
        if (PortalManager.Instance.PlayerPortalData.LastQuestAmount is null)
            PortalManager.Instance.OpenPortal(); // draws the first quest and explains it
        else
            Controller.OpenPopup(PopupType.PortalInfo);
    }

    private void TurnTo(int page)
    {
        // Turning past either end stays on that page: with three headers, going on from page 2
        // gives 2 again. There must be at least one header, as Math.Clamp throws when the maximum
        // is below the minimum.
        _page = Math.Clamp(page, 0, headers.Count - 1);
        for (var i = 0; i < pages.Count; i++)
            pages[i].Active = i == _page;
        pageCountLabel.Text = Digits.OutOf(_page + 1, headers.Count);
        (headerLabel.Text, messagesLabel.Text) = (ScriptLocalization.Get(headers[_page]), ScriptLocalization.Get(messages[_page]));

        // A single page is first and last at once, so it shows the checkmark and neither arrow.
        var isLast = _page == headers.Count - 1;
        (m_obj_prevArrow.Active, m_obj_nextArrow.Active, m_obj_doneCheckmark.Active) = (_page > 0, !isLast, isLast);
    }
}
