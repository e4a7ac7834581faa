/*
 * Plays what follows when a tower on the map is destroyed. PlayRivedirTowerDestroySequence counts
 * the tower at once, shows its fall, and then either moves on to the highest unlocked level or,
 * for the last tower of a type, runs the Free routine that releases what the type held. Each Free
 * routine ends up asking ShowVictory for one banner, which waits until the player's attention is
 * free. BannersToCome goes up when the last tower is counted and down when its banner appears, so
 * it covers the whole show in between.
 */
using System.Globalization;
using System.Numerics;
using Quillmere.Analytics.GameEvents;
using Quillmere.Behaviours;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;

namespace Quillmere.Levels;

// A tower falls, and with the last of its type what they held is free.
public sealed partial class WorldMapManager
{
    /// <summary>The smoke is lifting from the camp.</summary>
    public bool IsCampHealing { get; private set; }

    /// <summary>The last tower of a type tells the player what it has held, once it has fallen.</summary>
    public int BannersToCome { get; private set; }

    private static void SendFirstSteps(string tutorialId, int step) =>
        HWAnalyticsHelper.SendFirstStepsEvent("world_map", tutorialId, step.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// The step numbers leave gaps for other events. Camp towers 1, 2 and 3 send steps 2, 3 and 5;
    /// star towers start at 12 and Rivu towers at 16. Chest towers share step 10 and differ by
    /// their ID alone.
    /// </summary>
    private static void TellOfFallenTower(string type, int fallen)
    {
        switch (type)
        {
            case CampTowers: SendFirstSteps($"camp_tower_{fallen}", fallen + (fallen > 2 ? 2 : 1)); break;
            case ChestTowers: SendFirstSteps($"level_rewards_tower_{fallen}", 10); break;
            case StarTowers: SendFirstSteps($"level_quests_tower_{fallen}", fallen + 11); break;
            case RivuTowers: SendFirstSteps($"rivu_tower_{fallen}", fallen + 15); break;
        }
    }

    /// <summary>
    /// The counter drops inside the callback, not when the banner is asked for, so a banner that
    /// still waits its turn counts as to come.
    /// </summary>
    private static void ShowVictory(string headerTerm, string bulletsTerm = "", Action? onHidden = null) => Attention.WhenFree(() =>
    {
        Instance.BannersToCome--;
        Hud.LevelInfoPanelScript.Transitioner.Hide();
        Hud.victoryPopup.Show(ScriptLocalization.Get(headerTerm), ScriptLocalization.Get(bulletsTerm), onHidden);
    });

    private IEnumerator<Wait> PlayRivedirTowerDestroySequence(Component_RivedirTower tower)
    {
        var type = tower.type;
        // The new count is stored before the question whether this was the last tower, and before
        // the first wait, so a show that is cut short does not lose it.
        TellOfFallenTower(type, _counts.Destroyed[type] = Destroyed(type) + 1);
        var wasLast = AreAllTowersDestroyed(type);
        // Raised before the waits, so that others can tell during the fall that a banner will
        // follow. ShowVictory takes it back.
        if (wasLast)
            BannersToCome++;
        if (wasLast && type == ChestTowers)
            SaveLoad.AddItemToSavedBringHomeRewards("Treasure_Chest"); // now: whoever leaves during the show must not lose it
        tower.isActive = false;
        tower.animation.PlayDestroyAnim();
        yield return Wait.Seconds(3);

        tower.SceneObject.Active = false;
        if (Destroyed(CampTowers) == 1)
        {
            TomeTip.ShowDialog("Tarnwell_CampTower1_Destroyed");
        }
        else if (!wasLast)
        {
            // The last tower skips this jump, because its Free routine decides where the player
            // looks next.
            yield return Wait.Seconds(0.4f);
            JumpToHighestUnlockedLevel();
        }

        // The default arm serves the star towers. The tower's position can still be read although
        // its object is inactive by now.
        if (wasLast)
            yield return Wait.Routine(type switch
            {
                CampTowers => FreeCamp(),
                ChestTowers => FreeChest(),
                RivuTowers => FreeRivu(tower.SceneObject.Position),
                _ => FreeRoad(),
            });
    }

    private IEnumerator<Wait> FreeCamp()
    {
        SendFirstSteps("camp_unlocked", 8);
        var camp = worldMapLocationById[Globals.k_homeLevelID];
        // While this is set the camp ignores presses and hovers, see AnswersTouch. It must be
        // cleared after the effect, or the camp would stay unresponsive.
        IsCampHealing = true;
        Audio.Play(Audio.SFX_CampNodeHeal);
        // The healed sprite is put in before the effect starts, so that it is there when the
        // effect ends.
        camp.ToggleLockedState(isLocked: false);
        yield return Wait.Routine(ShowEffect(campUnlockFxPrefab, camp.SceneObject.Position, seconds: 3.7f));

        IsCampHealing = false;
        Hud.CampLevelArrow?.Active = true;
        ShowVictory("Script/Celebration_CampUnlocked_Header");
        Audio.Play(Audio.SFX_Celebrate_CampUnlocked);
    }

    private IEnumerator<Wait> FreeChest()
    {
        const float ScaleInHud = 0.29f;
        SendFirstSteps("level_rewards_unlocked", 11);
        // Without a chest on the map the flight is left out, but the button, the sound and the
        // banner still come.
        if (levelLootChest is { SceneObject: var chest })
        {
            levelLootChest.fx.OrNone()?.Destroy();
            yield return Wait.Routine(ShowEffect(rivedirTowerPulseHitFxPrefab, chest.Position, seconds: 1));

            Hud.levelLootChest.Get<Widget>()?.UpdateAnchors(); // it has never been shown
            // Size and position share one pace, so waiting for the move alone is enough for both
            // to be done after 0.3 seconds.
            var flight = new Pace(0.3f, Ease.OutQuad);
            chest.FindBelow<SpriteRenderer>()?.SortingLayer = "Flying Objects";
            Stage.Motions.ScaleTo(chest, new Vector3(ScaleInHud), flight);
            yield return Wait.Glide(Stage.Motions.MoveTo(chest,
                GuiManager.GetWorldPositionOfGUI(Hud.levelLootChest) - new Vector3(0, 0.1f, 3), flight));
            // The flying chest goes just as the button in the HUD takes its place.
            chest.Active = false;
        }

        Component_View_LevelLootWorldButton.ShowIfHidden();
        Audio.Play(Audio.SFX_Celebrate_LevelRewardsUnlocked);
        ShowVictory("Script/Celebration_RewardsUnlocked_Header", "Script/Celebration_RewardsUnlocked_Bullets", JumpToHighestUnlockedLevel);
    }

    private IEnumerator<Wait> FreeRivu(Vector3 lastTower)
    {
        const float TowardsShip = -4;
        SendFirstSteps("rivu_saved", 19);
        var cinematics = Hud.HWCinematicController;
        // The camera aims four units to the left of the last tower.
        cinematics.TryStartCinematic(lastTower + new Vector3(TowardsShip, 0, 0), onTransitionComplete: null, shouldMoveCamera: true,
            transitionTime: 1, zoom: 0);
        // The ship makes way for the rescue effect, which plays where it stood, or at the last
        // tower if the map has no ship.
        kalasShip?.Active = false;
        Audio.Play(Audio.SFX_Celebrate_RivuSaved_AnimationAudio);
        yield return Wait.Routine(ShowEffect(rivuRescuePrefab, kalasShip?.Position ?? lastTower, seconds: 4));

        cinematics.EndCinematic(0);
        Audio.Play(Audio.SFX_Celebrate_RivuSaved_PostAnimation);
        Hud.CampLevelArrow?.Active = true;
        // Moves the view to the camp but leaves the pawn where it is.
        MoveCameraTo(Globals.k_homeLevelID);
        ShowVictory("Script/Celebration_RivuUnlocked_Header", "Script/Celebration_RivuUnlocked_Bullets");
    }

    private IEnumerator<Wait> FreeRoad()
    {
        SendFirstSteps("level_quests_unlocked", 15);
        Audio.Play(Audio.SFX_Celebrate_QuestsUnlocked);
        ShowVictory("Script/Celebration_QuestsUnlocked_Header", "Script/Celebration_QuestsUnlocked_Bullets", JumpToHighestUnlockedLevel);
        yield return Wait.Seconds(5);
        // The road's first level was held back by IsUnlocked until the star towers fell. Its look
        // is not refreshed by itself, so it is asked to update five seconds after the banner was
        // requested, whether or not that has been closed.
        GetLocationForLevelID(WorldMapLocation.LevelBehindStarTowers)?.UpdateElementVisibility();
    }
}
