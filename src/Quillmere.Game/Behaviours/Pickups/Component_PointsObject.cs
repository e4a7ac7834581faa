using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Makes its object worth as many points as it is strong.</summary>
public sealed class Component_PointsObject : Component
{
    public void Event_PointsHitUI()
    {
        if (Get<DrawnObject>() is { } owner)
            DrawnObject.CurrentLevel?.UpdatePointsCount((int)owner.Strength, isBonusPoints: true);
    }
}
