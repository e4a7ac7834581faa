using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>
/// Nothing can be put down on grey land, which beginners try when sleepers lie there. While they hold a thing, this marks the green
/// cells from which it would merge with sleepers.
/// </summary>
public sealed class WakingHint : Component
{
    public Template Marker = null!;

    /// <summary>Where the help is given; in later levels the right cell is the riddle.</summary>
    public List<string> Levels = [];

    private DrawnObject? _held;

    protected override void OnStep()
    {
        if (MasterObjectMover.DraggedObject is var held && held != _held)
            Mark(held);
    }

    private void Mark(DrawnObject? held)
    {
        _held = held;
        foreach (var marker in SceneObject.Children)
            marker.Destroy();
        if (held is not { Definition: { Matchable: true, RequiresCellPlacement: true } } || !Game.TutorialOn
            || !Levels.Contains(Game.Instance?.CurrentLevel?.ID ?? ""))
            return;

        foreach (var spot in MergeSpot.AllFor(held).Where(static spot => spot.WakesSleepers))
            Globals.CreateFromPrefabAt(Marker, new Vector3(spot.Cell.Center, spot.Cell.Y))?.SetParent(SceneObject);
    }
}
