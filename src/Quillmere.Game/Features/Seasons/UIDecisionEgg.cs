/*
 * Shows one egg as a card and tells the popup by name when it is selected.
 */
using Quillmere.Engine;

namespace Quillmere.Features.Seasons;

/// <summary>One of the eggs to choose from.</summary>
public sealed class UIDecisionEgg : Component
{
    public SceneObject selected = null!;

    private SeasonDecisionEggPopup _popup = null!;
    private string _eggName = "";

    public void Initialize(string eggName, SeasonDecisionEggPopup popup)
    {
        (_eggName, _popup, selected.Active) = (eggName, popup, false);
        Get<ThingCard>()!.Show(eggName);
    }

    public void Select()
    {
        // The mark is set after Pick, so nothing that Pick does to the marks can undo it.
        _popup.Pick(_eggName);
        selected.Active = true;
    }
}
