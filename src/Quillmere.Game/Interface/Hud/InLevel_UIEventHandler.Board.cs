using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Interface;

// What the interface says about things on the board.
public sealed partial class InLevel_UIEventHandler
{
    /// <summary>Says over a thing what a dragon would do there. It belongs to the world: below the interface its camera would show it.</summary>
    public SceneObject? DropTargetInfo => field.OrNone() ?? (field = Globals.CreateFromPrefab(PrefabDB.kPrefabName_DropTargetInfo));

    public Localization_TextObjectToggler? DropTargetText => DropTargetInfo?.Get<Localization_TextObjectToggler>();

    public HWZezaHud? zezaHud;

    public HWCinematicController? HWCinematicController;

    /// <summary>For the guide, who is awake again.</summary>
    public void PlayZezaFireworks() => Globals.Instance.PlayFireworksAt(3, Globals.Vec2(GuiManager.GetScreenCenterInWorldSpace()));

    /// <summary>Tells what drives the fog away.</summary>
    [Pending]
    public void TryShowFogGoalInfoPanel(Component_FogArea fogArea)
    {
        if (fogArea is { m_fogGoal: { } goal } && fogArea.Get<DrawnObject>() is { } face)
            FloatingText.CreateInfoText(goal.HelpText, InfoTextColorID.Blue, face);
    }

    [Pending]
    public void TryShowPremiumLandFogGoalInfoPanel(bool isGoalComplete, string premiumLandId) { }

    [Pending]
    public void ShowVictoryAnimation(string victoryTextLocKey) { }
}
