using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Progress;

namespace Quillmere.Interface;

/// <summary>A hand that drags a thing to its like, again and again, until the player does it.</summary>
public sealed class MergeLesson : Component
{
    private const float GrabAt = 0.4f;
    private const float LetGoAt = 1.7f;
    private const float GoneAt = 2.1f;
    private const float AgainAt = 2.7f;

    public SpriteRenderer hand = null!;
    public SpriteRenderer piece = null!;

    private Vector2 _from;
    private Vector2 _to;
    private float _seconds;

    protected override void OnCreate()
    {
        GameActionHandler.OnAction += OnAction;
        if (FindShortestMerge() is not var (thing, to))
        {
            SceneObject.Active = false;
            return;
        }

        (_from, _to) = (thing.Position2D, to.Center);
        if (thing.Renderer is SpriteRenderer drawing)
        {
            piece.Picture = drawing.Picture;
            piece.SceneObject.LocalScale = drawing.SceneObject.Scale;
        }

        Show();
    }

    protected override void OnStep()
    {
        _seconds = (_seconds + Stage.Clock.Delta) % AgainAt;
        Show();
    }

    protected override void OnDestroy() => GameActionHandler.OnAction -= OnAction;

    private static (DrawnObject Thing, Cell To)? FindShortestMerge()
    {
        var partners = new List<DrawnObject>();
        (DrawnObject, Cell)? best = null;
        var shortest = float.MaxValue;
        foreach (var thing in Board.Instance.LivingCells.Select(static cell => cell.Occupant).OfType<DrawnObject>().Where(static thing => thing.IsInADraggableState()))
            foreach (var cell in Board.Instance.LivingCells.Where(static cell => cell.EmptyAndAlive))
            {
                partners.Clear();
                thing.CheckForMatchPartnersInCell(new MetaCell(cell), partners);
                var way = Vector2.Distance(thing.Position2D, cell.Center);
                if (partners.Count >= 2 && way < shortest)
                    (best, shortest) = ((thing, cell), way);
            }

        return best;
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
        hand.SceneObject.Position = piece.SceneObject.Position = new Vector3(place, 0);
        hand.Opacity = Math.Clamp(MathF.Min(_seconds / 0.2f, (GoneAt - _seconds) / 0.2f), 0, 1);
        hand.SceneObject.LocalScale = new Vector3(_seconds is > GrabAt - 0.1f and < LetGoAt ? 0.9f : 1);
        piece.Opacity = _seconds is > GrabAt and < GoneAt ? 0.75f * hand.Opacity : 0;
    }
}
