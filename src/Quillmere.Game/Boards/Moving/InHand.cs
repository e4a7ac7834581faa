using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Boards;

/// <summary>
/// Draws an object in front of all others while the player drags it and until it rests, and on its way to the interface:
/// nothing may hide what the player holds or wins.
/// </summary>
public sealed class InHand : Component
{
    private DrawnObject _held = null!;
    private SortingGroup _front = null!;

    protected override void OnCreate() =>
        (_held, _front) = (Get<DrawnObject>()!, SceneObject.Add<SortingGroup>(static group => group.SortingOrder = 1));

    protected override void OnEnable() => _front.Enabled = true;

    protected override void OnStep() =>
        Enabled = _held.Selected || _held.State is MatchStateID.SwoopingToCell or MatchStateID.SwoopingToOffGridLocation
            or MatchStateID.FlyingToUI;

    protected override void OnDisable() => _front.Enabled = false;
}
