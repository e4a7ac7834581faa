using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Interface;

// What the interface says about things on the board.
public sealed partial class InLevel_UIEventHandler
{
    /// <summary>
    /// Says over a thing what a dragon would do there. It belongs to the world: below the interface its camera would show it.
    /// </summary>
    public SceneObject? DropTargetInfo => field.OrNone() ?? (field = Globals.CreateFromPrefab(PrefabDB.kPrefabName_DropTargetInfo));

    public Localization_TextObjectToggler? DropTargetText => DropTargetInfo?.Get<Localization_TextObjectToggler>();

    public HWCinematicController? HWCinematicController;

    /// <summary>Where the clock of a challenge or the bar of an event hangs over the board, in the world.</summary>
    public IEnumerable<(Vector2 Middle, Vector2 Size)> FindHiddenBoard()
    {
        foreach (var part in (SceneObject[])[LevelTimer.SceneObject, EventProgressBar.SceneObject])
            if (part.IsActiveInScene && part.Get<Widget>() is { } widget)
                yield return GuiManager.GetWorldAreaOfGUI(widget);
    }
}
