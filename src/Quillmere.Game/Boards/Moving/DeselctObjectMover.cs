using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>Slides an object that was let go back to the middle of its block.</summary>
public sealed class DeselctObjectMover : Component
{
    private DrawnObject _drawnObject = null!;

    public void Init(DrawnObject drawnObject)
    {
        _drawnObject = drawnObject;
        ActiveMoved();
    }

    public void ActiveMoved() => Enabled = true;

    protected override void OnStep()
    {
        const float SharePerSecond = 100 * 0.125f;
        const float CloseEnough = 0.01f;

        if (_drawnObject.State is not (MatchStateID.Idle or MatchStateID.ReservedForMatch) || _drawnObject.Selected)
        {
            Enabled = false;
            return;
        }

        var way = (_drawnObject.m_metaCell?.Center ?? _drawnObject.Position2D) - _drawnObject.Position2D;
        var step = way * SharePerSecond * Clock.Current.Delta;
        if (step.Length() + CloseEnough < way.Length())
            _drawnObject.MoveRootPosition(step);
        else
            Enabled = false;
        _drawnObject.UpdateZ(forceUpdate: true); // an idle object that nobody holds would keep the depth at which it was let go
    }
}
