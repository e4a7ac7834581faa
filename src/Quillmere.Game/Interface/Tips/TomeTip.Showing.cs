using Quillmere.Backend.RemoteConfig;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Interface;

// Whether a tip may come now, or once more, and its way until the player has closed its last page.
public sealed partial class TomeTip
{
    /// <summary>Tells the tip of that id, if it is due.</summary>
    public static bool ShowDialog(string id) =>
        Tips.TryGetValue(id, out var tip) && !NativeRefral.openedOtherToptips && tip.Show();

    public static bool ShowGameTip(string tipID) => ShowDialog(tipID);

    /// <summary>Reports a tip that is missing, and comes even while a shop or another such panel is open.</summary>
    public static bool ShowGameTip(GameTipTypeID tipID) => GetTip(tipID)?.Show() == true;

    public static bool AnyTutorialShowing() =>
        InLevel_UIEventHandler.Exists && InLevel_UIEventHandler.Instance.TomeTipWindowComponent is { IsShowing: true };

    public bool Show() => Show(null);

    /// <param name="tomeTipObjectComponent">The thing on the board that tells it, if any.</param>
    /// <param name="tipRequestedManuallyByPlayer">Then it shows though tips are switched off.</param>
    /// <param name="showCinematic">With the camera movement that goes with it.</param>
    public bool Show(Component_TomeTipObj? tomeTipObjectComponent, bool tipRequestedManuallyByPlayer = false, bool showCinematic = true)
    {
        if (!Game.TutorialOn && !tipRequestedManuallyByPlayer && !ForceEvenIfTutorialIsOff)
            return false;
        if ((OnlyOnce && TipsShownBefore.Contains(ID) && !DEBUG.Tips_AllowRepeats) || Window is { IsShowing: true })
            return false;

        if (!tipRequestedManuallyByPlayer && !Attention.IsFreeForTip && Window is { } waiting)
        {
            if (waiting.Waiting.Add(this))
                Attention.WhenFreeForTip(() =>
                {
                    waiting.Waiting.Remove(this);
                    Show(tomeTipObjectComponent, tipRequestedManuallyByPlayer: false, showCinematic);
                });
            return true;
        }

        if (showCinematic && Cinematic is { CinematicsTiming: CinematicsData.Timing.Before })
        {
            var isAll = (Steps?[0] ?? CurrentStep).Getheader.Length == 0;
            Action afterwards = isAll
                ? static () => Game.Instance?.CurrentLevel?.TomeTipFinishedShowing() // its music and its countdown wait for that
                : () => Show(tomeTipObjectComponent, tipRequestedManuallyByPlayer, showCinematic: false);
            if (TryToShowCinematics(CinematicsData.Timing.Before, afterwards))
                return true;
            if (isAll)
                return false;
        }

        s_mostRecentTomeTipObjectComponent = tomeTipObjectComponent;
        DialogComplete = false;
        if (Steps is not null)
            TurnTo(Steps[0]);
        if (Window is { } window)
        {
            window.SetData(this);
            window.Show();
        }

        AudioManager.Instance.Play(AudioManager.Instance.SFX_OpenTomeTip);
        return true;
    }

    /// <returns>False when the tip has none for that moment, or another one is running.</returns>
    public bool TryToShowCinematics(CinematicsData.Timing timing, Action? onCinematicComplete) =>
        Cinematic is { } cinematic && cinematic.CinematicsTiming == timing
        && (Game.InLevelOrHome ? InLevelHud?.HWCinematicController : WorldMapHud?.HWCinematicController) is { } controller
        && controller.TryStartCinematic(cinematic, onCinematicComplete);

    /// <summary>The player has read the page.</summary>
    public void Advance()
    {
        if (OnLastPage)
        {
            Complete();
            return;
        }

        TurnTo(Steps![CurrentStep.PageNumber]);
        PlayPageFlip();
    }

    public void GoBackOnePage()
    {
        if (CurrentStep.PageNumber == 1)
            return;

        TurnTo(Steps![CurrentStep.PageNumber - 2]);
        PlayPageFlip();
    }

    /// <summary>The window of the completed tip is closed.</summary>
    public void TomeTipFinishedShowing()
    {
        if (ID == nameof(GameTipTypeID.Tip_DoubleTap) && Game.InAwayLevel && Game.Instance!.CurrentLevel!.ID == "Level_Grasslands_1")
            PointAtFlower();
        if (ID == "TARNWELL_RivuCallForHelp" && Game.InWorld && EmberfoldAppConfig.TARNWELL_ENABLED)
            WorldMapManager.Instance.JumpToHighestUnlockedLevel();
        TryToShowCinematics(CinematicsData.Timing.After, static () =>
        {
            if (Game.InWorld)
                WorldMapManager.Instance.ShowZezaQuestBubble();
        });
    }

    private static InLevel_UIEventHandler? InLevelHud => InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance : null;

    private static WorldMap_UIEventHandler? WorldMapHud => WorldMap_UIEventHandler.Exists ? WorldMap_UIEventHandler.Instance : null;

    private static View_TomeTipDialog? Window =>
        Game.InLevelOrHome ? InLevelHud?.TomeTipWindowComponent : Game.InWorld ? WorldMapHud?.TomeTipWindowComponent : null;

    private CinematicsData? Cinematic => CinematicsData.CinematicsDefinitions.TryGetValue(m_cinematicsID, out var data) ? data : null;

    private static void PlayPageFlip() =>
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Bundle_PageFlipSound, BundlePlayTypeID.Random);

    /// <summary>Shows where to try what the tip has told.</summary>
    private static void PointAtFlower()
    {
        foreach (var kind in (string[])[PrefabDB.kPrefabName_LifeFlower2, PrefabDB.kPrefabName_LifeFlower3])
            if (MatchObjectDefinition.Definitions.TryGetValue(kind, out var definition)
                && DrawnObject.DrawnObjectLists.TryGetValue(definition, out var flowers))
                foreach (var flower in flowers)
                    if (flower.TryAddDoubleTapArrow())
                        return;
    }

    private void TurnTo(TomeTipStep page)
    {
        CurrentStep = page;
        if (page.Getheader.Length > 0)
            m_locKey_header = page.Getheader;
    }

    private void Complete()
    {
        DialogComplete = EverViewed = true;
        var level = Game.Instance?.CurrentLevel;
        level?.TomeTipFinishedShowing();
        SaveCompletedState();
        if (s_mostRecentTomeTipObjectComponent.OrNone() is { } teller)
            teller.CompletedTheTip();
        if (AutoWin)
            level?.SetState(LevelStateID.Complete);
    }
}
