using System.Numerics;
using Quillmere.Flow;

namespace Quillmere.Boards;

// What is drawn in front of what.
public partial class DrawnObject
{
    private const float LowestDepth = -9;

    /// <summary>Where the object's own node was at the end of the last frame.</summary>
    public Vector3 LastPosition { get; set; }

    /// <summary>Computes the depth anew in every frame; the object does not sleep meanwhile.</summary>
    public bool ForceUpdateZ
    {
        get;
        set
        {
            field = value;
            WakeUp();
        }
    }

    /// <summary>Gives the object the depth of its place: what stands lower is nearer.</summary>
    public void UpdateZ(bool forceUpdate)
    {
        if (m_root is null)
            return;

        var position = m_root.Position;
        if (!forceUpdate && !ForceUpdateZ)
        {
            if (position.X == LastPosition.X && position.Y == LastPosition.Y || Idle() && !m_selected && !IsABeing)
                return;
        }

        m_root.Position = position with { Z = GetProperZDepth() };
    }

    public float GetProperZDepth()
    {
        if (m_root is null)
            return 0;

        var depth = _matchState == MatchStateID.BeingCarried ? m_root.Parent?.Top.Position.Y ?? 0 : Y + (Definition?.ZPush ?? 0);
        return MathF.Max(depth, LowestDepth);
    }

    /// <summary>A tween of the root has ended.</summary>
    public void Tween_MoveTo_Root_OnCompleteCallback() => UpdateZ(forceUpdate: true);

    protected override void OnLateStep()
    {
        if (Game.InCampOther || IsOnlyShown)
            return;

        UpdateZ(forceUpdate: false);
        LastPosition = SceneObject.Position;
    }
}
