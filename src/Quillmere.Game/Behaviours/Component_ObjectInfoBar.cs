using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Tells about the selected object at the lower edge of the screen.</summary>
public sealed partial class Component_ObjectInfoBar : Component
{
    [Pending]
    public void ShowFor(DrawnObject obj) { }

    /// <summary>Nothing is selected any more.</summary>
    [Pending]
    public void ObjectDeselected(DrawnObject? obj) { }

    /// <summary>The button can only be pressed while the object has taps left.</summary>
    [Pending]
    public void UpdateActionButtonState() { }

    /// <summary>Tells about a kind of which nothing is selected.</summary>
    [Pending]
    public void ShowForDefinition(MatchObjectDefinition definition) { }

    [Pending]
    public void ClearInfo() { }

    [Pending]
    public void UpdateVisibilityOfInfoBarBasedOnCurrentState(bool playSound) { }

    /// <summary>The same as a tap on the object.</summary>
    [Pending]
    public void TryTriggerObjectAction() { }
}
