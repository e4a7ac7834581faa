using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Progress;

namespace Quillmere.Interface;

/// <summary>A hand that drags a thing to its like, again and again, until the player does it. Some tips end with it.</summary>
public sealed class MergeLesson : Component
{
    private const float GrabAt = 0.4f;
    private const float LetGoAt = 1.7f;
    private const float GoneAt = 2.1f;
    private const float AgainAt = 2.7f;

    public SpriteRenderer hand = null!;
    public SpriteRenderer piece = null!;

    /// <summary>Marks the cell to which the thing goes.</summary>
    public SceneObject target = null!;

    /// <summary>Of the thing that is dragged.</summary>
    public string Kind = "";

    private Vector2 _from;
    private Vector2 _to;
    private float _seconds;

    protected override void OnCreate()
    {
        GameActionHandler.OnAction += OnAction;
        ChooseMerge();
        Show();
        target.Active = false; // in this frame, for the lesson is moved to the camera after it has been made
    }

    protected override void OnStep()
    {
        _seconds += Stage.Clock.Delta;
        if (MasterObjectMover.IsDraggingObject())
        {
            _seconds = 0; // two hands would confuse; where to let go still shows
        }
        else if (_seconds >= AgainAt)
        {
            _seconds = 0;
            ChooseMerge(); // the player may have moved things meanwhile
        }

        Show();
    }

    protected override void OnDestroy() => GameActionHandler.OnAction -= OnAction;

    /// <summary>The largest merge that there is, and of those the longest way: a short drag is over before it is understood.</summary>
    private void ChooseMerge()
    {
        var merges =
            from thing in Board.Instance.LivingCells.Select(static cell => cell.Occupant).OfType<DrawnObject>()
            where thing.Definition.PrefabName == Kind && thing.IsInADraggableState()
            from spot in MergeSpot.AllFor(thing)
            orderby spot.Partners descending, Vector2.Distance(thing.Position2D, spot.Cell.Center) descending
            select (Thing: thing, To: spot.Cell);
        var (dragged, to) = merges.FirstOrDefault();
        hand.Enabled = piece.Enabled = dragged is not null;
        if (dragged is null)
            return;

        (_from, _to) = (dragged.Position2D, to.Center);
        if (dragged.Renderer is SpriteRenderer drawing)
            (piece.Picture, piece.SceneObject.LocalScale) = (drawing.Picture, dragged.m_restingScale);
    }

    private static void OnAction(GameActionTypeID action, DrawnObject target)
    {
        if (action == GameActionTypeID.Match && InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.HWCinematicController?.OnOKClicked();
    }

    private void Show()
    {
        var way = Math.Clamp((_seconds - GrabAt) / (LetGoAt - GrabAt), 0, 1);
        var place = Vector2.Lerp(_from, _to, way * way * (3 - 2 * way));
        (target.Active, target.Position) = (hand.Enabled, new Vector3(_to, 0));
        hand.SceneObject.Position = piece.SceneObject.Position = new Vector3(place, 0);
        hand.Opacity = Math.Clamp(MathF.Min(_seconds / 0.2f, (GoneAt - _seconds) / 0.2f), 0, 1);
        hand.SceneObject.LocalScale = new Vector3(_seconds is > GrabAt - 0.1f and < LetGoAt ? 0.9f : 1);
        piece.Opacity = _seconds is > GrabAt and < GoneAt ? 0.75f * hand.Opacity : 0;
    }
}
