/*
 * Tracks the smoke towers of the second layout from charging through tapping to falling. The
 * counts by type are static and outlast a visit to the map; Init and RefreshTowerActiveState
 * derive them from the level records, while InitRivedirTowers groups the scene's towers afresh.
 * Within a type the counts are positions: fallen towers come first, then charged ones, then the
 * uncharged. A charged tower opens to taps when its arrow appears or a light sets out for it, and
 * the third tap starts its destroy sequence. Until InitRivedirTowers has run, every type counts as
 * finished.
 */
using System.Globalization;
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Motion;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Social;

namespace Quillmere.Levels;

// In the second layout smoke towers hold four things captive. A win charges the tower of its level, and three taps fell a charged one.
public sealed partial class WorldMapManager
{
    private const string CampTowers = "camp";
    private const string ChestTowers = "levelrewards";
    private const string StarTowers = "star";
    private const string RivuTowers = "rivu";
    private const int TapsToFell = 3;

    // What the scene of the second layout fills. The towers of a type stand in the order in which their levels charge them.
    public Component_RivedirTower[] campRivedirTowers = [];
    public Component_RivedirTower[] chestRivedirTowers = [];
    public Component_RivedirTower[] starRivedirTowers = [];
    public Component_RivedirTower[] rivuRivedirTowers = [];
    public SceneObject? kalasShip;
    public Component_LevelLootChest_InWorld? levelLootChest;
    public Template? rivuRescuePrefab;
    public Template? campUnlockFxPrefab;
    public Template? rivedirTowerArrowPrefab;
    public Template? rivedirTowerPulsePrefab;
    public Template? rivedirTowerTapFxPrefab;
    public Template? rivedirTowerPulseHitFxPrefab;

    private static TowerCounts _counts = new();

    private Glide? _arrowPass;

    /// <summary>How many towers of a type have been charged, the fallen ones among them.</summary>
    public static Dictionary<string, int> rivedirTowersActiveByType => _counts.Charged;

    public static Dictionary<string, int> rivedirTowersDestroyedByType => _counts.Destroyed;

    /// <summary>
    /// True from the third fallen tower on. The number is fixed here and does not follow the length
    /// of rivuRivedirTowers.
    /// </summary>
    public static bool IsRivuRescued => Destroyed(RivuTowers) > 2;

    public Dictionary<string, Component_RivedirTower[]> rivedirTowers { get; } = [];

    public bool isWorldMapV2CampUnlocked => AreAllTowersDestroyed(CampTowers);

    public bool AreLevelQuestsUnlocked => AreAllTowersDestroyed(StarTowers);

    /// <summary>The towers of levels that were won in an earlier run count as fallen.</summary>
    public static void Init()
    {
        _counts = new TowerCounts();
        RefreshTowerActiveState();
        // Both counts agree after this. Two won levels of a type give 2 charged and 2 fallen; a
        // third win and a call of RefreshTowerActiveState give 3 and 2, so the tower at index 2
        // stands charged.
        foreach (var (type, charged) in _counts.Charged)
            _counts.Destroyed[type] = charged;
    }

    /// <summary>After a win: its tower is charged, and still stands.</summary>
    public static void RefreshTowerActiveState()
    {
        // Clearing first keeps a repeated call from adding the same wins twice. Destroyed is left
        // alone, and the gap between the two counts is what still stands charged.
        _counts.Charged.Clear();
        foreach (var level in LevelDataManager.LevelsThatDestroyRivedirTowers)
            _counts.Charged[level.RivedirTowerID] = Charged(level.RivedirTowerID) + (level.EverCompleted ? 1 : 0);
    }

    /// <summary>
    /// A type without towers on the map passes too, since 0 minus its fallen count is not above
    /// zero. More fallen towers than the scene holds make the difference negative, hence the
    /// comparison with &lt;=.
    /// </summary>
    public bool AreAllTowersDestroyed(string type) => GetRemainingTowers(type) <= 0;

    public int GetRemainingTowers(string type) => TowersOf(type).Length - Destroyed(type);

    public string GetTowersDestroyedProgress(string type) =>
        string.Create(CultureInfo.InvariantCulture, $"{Destroyed(type)}/{TowersOf(type).Length}");

    public void InitRivedirTowers()
    {
        foreach (var towers in (Component_RivedirTower[][])[campRivedirTowers, chestRivedirTowers, starRivedirTowers, rivuRivedirTowers])
        {
            // The first tower names the type for its whole array. An empty array gets no entry,
            // and TowersOf then answers with an empty one.
            if (towers is not [{ type: var type }, ..])
                continue;

            rivedirTowers[type] = towers;
            // The records may count more fallen towers than the scene has: with 4 fallen and 3
            // towers, indexes 0 to 2 are hidden and the loop ends there.
            for (var i = 0; i < Math.Min(Destroyed(type), towers.Length); i++)
                towers[i].SceneObject.Active = false;
        }

        // The handle is kept so that ShootRivedirTowerPulse can stop this pass within the second;
        // otherwise the arrow would show before the light arrives.
        _arrowPass = Stage.Motions.Call(SceneObject, 1, ShowArrowsOverActiveTowers);
    }

    public void ShowArrowsOverActiveTowers()
    {
        // Walks the charged part of each array: with 3 charged of 5 it visits indexes 2, 1 and 0.
        // Hidden towers and those with three taps are passed over, so a falling tower gets no new
        // arrow.
        foreach (var (type, towers) in rivedirTowers)
            for (var i = Math.Min(Charged(type), towers.Length) - 1; i >= 0; i--)
                if (towers[i] is { SceneObject.Active: true, tapCount: < TapsToFell } tower)
                    ShowArrowOnTower(tower);
    }

    /// <summary>A light flies from the level that was won last to its tower.</summary>
    public void ShootRivedirTowerPulse(string type)
    {
        // The last charged position belongs to the newest win once RefreshTowerActiveState has
        // counted it: 3 charged give index 2. With none charged the index is -1, and the method
        // leaves while the delayed arrow pass goes on.
        var index = Charged(type) - 1;
        if (index < 0 || index >= TowersOf(type).Length
            || LevelDataManager.GetLevelThatDestroysRivedirTowerOfTypeAtIndex(type, index) is not { } level
            || !worldMapLocationById.TryGetValue(level.LevelID, out var source))
        {
            return;
        }

        _arrowPass?.Stop();
        StartRoutine(PlayRivedirTowerPulseSequence(source.SceneObject.Position, TowersOf(type)[index]));
    }

    public void CheckForRivedirTowerTap()
    {
        if (!InputManager.InputJustPressed(KeyInputID.MainAction) || InputManager.View_HasPriority
            || Globals.GetGameObjectUnderScreenPoint(InputManager.MouseFingerX, InputManager.MouseFingerY) is not { } pressed)
        {
            return;
        }

        // A tower that is not active falls through to the friend test. A friend node is tapped
        // from here only while its own view input is off.
        if (pressed.Get<Component_RivedirTower>() is { isActive: true } tower)
            OnRivedirTowerTap(tower);
        else if (pressed.Get<Component_View_FriendNode>() is { enableViewInput: false } friend)
            friend.OnNodeTapped();
    }

    public void OnRivedirTowerTap(Component_RivedirTower tower)
    {
        // The count rises before the test: taps 1 and 2 damage, tap 3 fells, and from tap 4 on
        // nothing happens, so the destroy sequence is started once.
        if (++tower.tapCount > TapsToFell)
            return;

        Tween.ShakeCamera(0.05f, 0.5f);
        if (tower.tapCount == TapsToFell)
        {
            tower.arrow.OrNone()?.Destroy();
            tower.HideTapText();
            StartRoutine(PlayRivedirTowerDestroySequence(tower));
            return;
        }

        Audio.Play(Audio.SFX_Bundle_RivedirTowerDamaged, BundlePlayTypeID.Random);
        Audio.Play(Audio.SFX_RivedirTowerTappedByPlayer_Overlay1);
        tower.CycleTapText();
        tower.animation.PlayTapAnim();
        StartRoutine(ShowEffect(rivedirTowerTapFxPrefab, tower.SceneObject.Position, seconds: 1));
    }

    /// <summary>The guide tells what the next towers hold.</summary>
    public void ShowZezaQuestBubble()
    {
        if (Hud.zezaHud is not { } guide)
            return;

        // Hiding comes first because no branch below may apply, and then the bubble has to stay
        // hidden. The branches are ranked: chest towers go unmentioned while a camp tower stands.
        guide.HideGenericBubble();
        if (!AreAllTowersDestroyed(CampTowers))
            Tell(CampTowers, "Icon - Home", "Script/ToUnlockCampV2");
        else if (!AreAllTowersDestroyed(ChestTowers))
            Tell(ChestTowers, "Icon - Chest", "Script/ToUnlockRewards");
        else if (!AreAllTowersDestroyed(StarTowers))
            Tell(StarTowers, "Icon - Star - Full", "Script/ToUnlockLevelQuests");
        else if (!AreAllTowersDestroyed(RivuTowers) && IsLevelCompleted("Level_Outskirts_1"))
            Tell(RivuTowers, "RewardObjectRivu", "Script/ToSaveRivu");

        void Tell(string type, string icon, string term) => guide.ShowGenericBubble(
            icon, ScriptLocalization.Format(term, GetRemainingTowers(type)),
                CPRConverter.GetNumberByLocalize(GetTowersDestroyedProgress(type)));
    }

    public void OnZezaHudTap()
    {
        if (Hud.zezaHud is not { } guide)
            return;

        if (guide.genericBubble.SceneObject.Active)
            guide.HideGenericBubble();
        else
            ShowZezaQuestBubble();
        guide.OnTapZeza();
    }

    /// <summary>
    /// Both counts go at once, and each type reads as 0 until Init or RefreshTowerActiveState
    /// counts again.
    /// </summary>
    internal static void Reset() => _counts = new TowerCounts();

    private static int Charged(string type) => _counts.Charged.GetValueOrDefault(type);

    private static int Destroyed(string type) => _counts.Destroyed.GetValueOrDefault(type);

    private static IEnumerator<Wait> ShowEffect(Template? effect, Vector3 place, float seconds)
    {
        var shown = Globals.CreateFromPrefabAt(effect, place);
        yield return Wait.Seconds(seconds);
        shown.OrNone()?.Destroy();
    }

    private Component_RivedirTower[] TowersOf(string type) => rivedirTowers.GetValueOrDefault(type, []);

    private void SetUpSecondLayout()
    {
        // This has to come first: the questions below read rivedirTowers, and while that is empty
        // they would take the towers for fallen.
        InitRivedirTowers();
        var isChestHeld = !AreAllTowersDestroyed(ChestTowers);
        levelLootChest?.SceneObject.Active = isChestHeld;
        // While its towers stand, the chest shows in the world and the one on the HUD is hidden.
        // Once they have fallen, the HUD is left as it is.
        if (isChestHeld)
            Hud.levelLootChest.Active = false;
        kalasShip?.Active = !AreAllTowersDestroyed(RivuTowers);
        Hud.zezaHud?.SceneObject.Active = IsLevelCompleted(FirstLevelID);
    }

    private void ShowArrowOnTower(Component_RivedirTower tower)
    {
        const float Above = 1.2f;
        // CheckForRivedirTowerTap asks for this flag, so showing the arrow also opens the tower to
        // taps.
        tower.isActive = true;
        tower.arrow ??= Globals.CreateFromGameObject(rivedirTowerArrowPrefab);
        tower.arrow?.Position = tower.SceneObject.Position + new Vector3(0, Above, 0);
    }

    private IEnumerator<Wait> PlayRivedirTowerPulseSequence(Vector3 start, Component_RivedirTower tower)
    {
        const float Seconds = 2;
        const float Rise = 1.5f;
        // Set before the flight, so the tower can be tapped while the light is still under way.
        tower.isActive = true;
        var end = tower.SceneObject.Position;
        // The inner points lie 1.5 above their ends and 1 to the side, towards the other end. From
        // (0, 0) to (4, 0) they are (1, 1.5) and (3, 1.5). With equal X both lean towards greater
        // X.
        var path = new Bezier(start, start + new Vector3(end.X < start.X ? -1 : 1, Rise, 0),
            end + new Vector3(start.X < end.X ? -1 : 1, Rise, 0), end);
        Audio.Play(Audio.SFX_RivedirTowerHitByEnergyFull);
        if (Globals.CreateFromPrefabAt(rivedirTowerPulsePrefab, start) is { } pulse)
        {
            yield return Wait.Glide(Stage.Motions.MoveAlong(pulse, path, turns: true, new Pace(Seconds, Ease.InOutQuad)));
            pulse.Destroy();
        }

        // The hit effect also plays when no pulse could be created. Its full second passes before
        // the arrow appears.
        yield return Wait.Routine(ShowEffect(rivedirTowerPulseHitFxPrefab, end, seconds: 1));
        ShowArrowsOverActiveTowers();
    }

    /// <summary>By the type of tower, for the whole run.</summary>
    private sealed class TowerCounts
    {
        public readonly Dictionary<string, int> Charged = [];
        public readonly Dictionary<string, int> Destroyed = [];
    }
}
