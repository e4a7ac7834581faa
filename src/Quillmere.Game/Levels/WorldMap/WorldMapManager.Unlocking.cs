/*
 * Plays what follows a win when the map opens. OnLevelComplete runs as a routine steered by two
 * fields of Game: m_levelJustWon picks the present, and m_levelIDJustCompletedForFirstTime the
 * unlocking, so a level won again gets no further than its present. After a pause the won place
 * goes to TriggerLocationChildrenAppearance, which reveals the places in its m_unlockList and
 * leads the pawn to the first. A finished show empties the id, so that the next visit does not
 * repeat it.
 */
using System.Linq;
using Quillmere.Analytics.Vendors;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Levels;

// The player comes back from a win: presents are announced, and the levels that it unlocked appear.
public sealed partial class WorldMapManager
{
    public const float k_LEVEL_COMPLETION_DELAY = 1.5f;

    private static void AnnounceProgressReward(LevelData level)
    {
        if (level.RewardPrefabNameEarned.Length == 0)
            return;

        var reward = MatchObjectDefinition.Definitions[level.RewardPrefabNameEarned];
        // The name is emptied before the popup goes up, so the same present is not announced again
        // at the next visit.
        level.RewardPrefabNameEarned = "";
        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                ScriptLocalization.Get("Script/Level_MultiWinRewardGotten_Title"),
                ScriptLocalization.Fill("Script/Level_MultiWinRewardGotten_Body", reward?.Name ?? ""),
                ScriptLocalization.Get("Script/Button_Awesome"),
                obscureScreen: true, reward, showSpinningRaysForFocalObject: true, modalClosedCallback: null, confirmCallback: null),
            PopupAdditionMode.STACK);
        Audio.Play(Audio.SFX_GotLevelProgressReward);
    }

    private IEnumerator<Wait> OnLevelComplete(Game game)
    {
        if (LevelDataManager.LevelData[game.m_levelJustWon] is { } justWon)
            AnnounceProgressReward(justWon);

        var levelID = game.m_levelIDJustCompletedForFirstTime;
        if (levelID.Length == 0)
            yield break;

        if (game.m_levelJustWon.Length > 0)
        {
            // At most one request comes up: an open popup holds back both, and the permission is
            // asked for only if the rating dialog was not shown.
            if (!Component_View_IsModal.AreAnyPopupsShowing() && !game.TryShowRatingDialog())
                game.TryAskForNotificationPermission();
            game.m_levelJustWon = "";
        }

        // A level without a place on the map, or whose place unlocks nothing, has no show to play,
        // so its id is dropped at once.
        if (!worldMapLocationById.TryGetValue(levelID, out var won) || won.m_unlockList.Count == 0)
        {
            game.m_levelIDJustCompletedForFirstTime = "";
            yield break;
        }

        // The new places must not be seen during the pause. Reveal switches them on again, except
        // the secret ones, which it is not called for.
        if (!Game.WorldMapV2)
            foreach (var next in won.m_unlockList)
                next.SceneObject.Active = false;
        won.AddNewlyCompletedParticles();
        yield return Wait.Seconds(k_LEVEL_COMPLETION_DELAY);
        // The player may have left the map during the pause. The id stays set here, so a later
        // OnStart can still find the win.
        if (!Game.InWorld)
            yield break;

        var tip = TomeTip.Tips.Values.FirstOrDefault(tip => tip.m_showInWorldMapAfterLevel == levelID);
        var isTipRunning = tip is not null && TomeTip.ShowDialog(tip.ID);
        TriggerLocationChildrenAppearance(won, isTipRunning);
        // The test is for a tip and not for isTipRunning, so a tip whose dialog did not open holds
        // back the guide's bubble as well.
        if (tip is null && Game.WorldMapV2)
            Stage.Motions.Call(SceneObject, 1, ShowZezaQuestBubble);
        game.m_levelIDJustCompletedForFirstTime = "";
    }

    /// <summary>The first of the new places is where the road goes on.</summary>
    private void TriggerLocationChildrenAppearance(WorldMapLocation won, bool isTipRunning)
    {
        foreach (var next in won.m_unlockList)
        {
            if (next.IsSecret)
                continue;

            Reveal(next, from: won);
            // The order of m_unlockList matters here: only its head moves the pawn, and if that
            // place is secret or locked the pawn stays where it is.
            if (next == won.m_unlockList[0] && next.Unlocked)
                LeadTo(next, isTipRunning);
            if (!Game.WorldMapV2 && next == Hud.Location_Home)
                Hud.CampLevelArrow?.Active = true;
        }

        Audio.Play(Audio.SFX_WorldLevelUnlock);
    }

    private static void Reveal(WorldMapLocation location, WorldMapLocation from)
    {
        location.SceneObject.Active = true;
        location.UpdateElementVisibility();
        // The camp is reported to analytics and appears without slide or punch.
        if (location.IsCamp)
        {
            AdjustEvents.OnHomeUnlock();
            return;
        }

        if (!Game.WorldMapV2)
            SlideOut(location, from);
        Tween.PunchScale(location.SceneObject, "NewLevelAppear_PunchScale", 1.5f, 0.5f);
    }

    /// <summary>From behind the place that was won. Name, number and stars would show below that one's, so they come at the end.</summary>
    private static void SlideOut(WorldMapLocation location, WorldMapLocation from)
    {
        const float Behind = 0.02f;
        var (place, home, start) = (location.SceneObject, location.m_originalPosition, from.SceneObject.Position);
        // A greater Z lies further back. From a start at 0.5 with home at 0.3 the slide begins at
        // 0.52; with home at 0.9 it begins at 0.9.
        place.Position = start with { Z = Math.Max(start.Z + Behind, home.Z) };
        Tween.MoveTo(place, "NewLevelAppear_Slide", isLocal: false, k_newLevelSlideOutAndPawnMoveSeconds, home.X, home.Y);
        // The list has to be fixed before the hiding: a lazy query on Active, run again
        // afterwards, would find none to show. Signs that were already off are not in it and stay
        // off.
        var signs = new[]
        {
            location.TextToggler_LevelName?.SceneObject, location.TextToggler_LevelNumber?.SceneObject.Parent,
            place.FindBelow<Component_MapStarSet>()?.SceneObject,
        }.OfType<SceneObject>().Where(static sign => sign.Active).ToList();
        signs.ForEach(static sign => sign.Active = false);
        // The delay equals the length of the slide, so depth and signs come back as the place
        // arrives.
        Stage.Current.Motions.Call(place, k_newLevelSlideOutAndPawnMoveSeconds, () =>
        {
            place.Position = place.Position with { Z = home.Z };
            signs.ForEach(static sign => sign.Active = true);
        });
    }

    private void LeadTo(WorldMapLocation location, bool isTipRunning)
    {
        MovePawnTo(location.ActiveLevelID);
        // The camp gets neither level panel nor selection sound. A running tip holds the camera
        // still in both cases, but not the pawn.
        if (location.IsCamp)
        {
            if (!isTipRunning)
                cameraManager.SwoopTo(location.m_originalPosition.X, location.m_originalPosition.Y);
            return;
        }

        if (!isTipRunning)
        {
            MoveCameraTo(location.ActiveLevelID);
            Hud.LevelInfoPanelScript.ShowForLevel(location.ActiveLevelID);
        }

        PlaySelectionSound(location);
    }
}
