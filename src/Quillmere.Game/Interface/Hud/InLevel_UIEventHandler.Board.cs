using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Features.CampAndChill;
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

    /// <summary>Where clocks, bars and counters hang over the board below the upper bar, in the world.</summary>
    public IEnumerable<(Vector2 Middle, Vector2 Size)> FindHiddenBoard()
    {
        foreach (var part in (SceneObject?[])[
            LevelTimer.SceneObject, EventProgressBar.SceneObject, EventMissionProgressBar.SceneObject, Obj_PointsArea, StarTally_Obj,
            Get<UICampAndChillProgressbar>()?.campAndChillProgressbar])
            if (part is { IsActiveInScene: true } && part.Get<Widget>() is { } widget)
                yield return GuiManager.GetWorldAreaOfGUI(widget);
    }
}
