/*
 * Gives the feature tests direct access to the managers and steps that bring a camp into a known
 * state. The properties look their object up at each call, so they follow a change of level or a
 * reload. The methods drive a ScreenStage: most wake the features first, act on the board or the
 * preferences, and then let time run so that the game can respond.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Features.CampAndChill;
using Quillmere.Features.DailyRewards;
using Quillmere.Features.MagicMerchant;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Features.SetOf3;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Tests.Features;

/// <summary>Short cuts to the features of the camp.</summary>
internal static class Visiting
{
    public static SeasonManager Season => SeasonManager.Instance;

    public static PortalManager Portal => PortalManager.Instance;

    public static CampAndChillManager Picnic => CampAndChillManager.Instance;

    /// <summary>
    /// Needs a current level whose data has a merchant; otherwise this throws, as Parachute below
    /// does for its own manager.
    /// </summary>
    public static MagicMerchantManager Merchant => Game.Instance!.CurrentLevel!.Data.merchantManager!;

    public static SetOf3Manager Parachute => Game.Instance!.CurrentLevel!.Data.setOf3Manager!;

    /// <summary>
    /// Having no popup counts as None, but a UIController must exist.
    /// </summary>
    public static PopupType OnTop => UIController.Current!.TopPopup?.Type ?? PopupType.None;

    /// <summary>What the orbs on the board hold.</summary>
    public static List<string> InOrbs =>
        [.. DrawnObjectCalculator.LevelDrawnObjects.Where(static thing => thing.HasCustomLoot)
            .SelectMany(static orb => orb.CustomLootBundle.PrefabLoot)];

    /// <summary>A camp with so many grand dragons, in which all has opened and been welcomed.</summary>
    public static void GrowUp(this ScreenStage stage, int grands = 1)
    {
        stage.WakeFeatures();
        for (var i = 0; i < grands; i++)
            stage.Put("Dragon_Crimson_4_Root");
        stage.CloseAllFor(seconds: 10);
        // Ten seconds may not be enough for all the welcomes, so closing goes on until nothing
        // holds the player's attention.
        while (Attention.IsTaken)
            stage.CloseAllFor(seconds: 5);
    }

    public static void WakeFeatures(this ScreenStage stage)
    {
        stage.HasFeatures = true;
        stage.Run(seconds: 0.1f);
    }

    public static void CloseAllFor(this ScreenStage stage, float seconds)
    {
        // The time is a minimum: 10 seconds mean at least 40 passes, and more follow while a popup
        // is on top. With 0 seconds and nothing open there is no pass at all.
        for (var passed = 0f; passed < seconds || OnTop != PopupType.None; passed += 0.25f)
        {
            UIController.Current!.CloseAllPopup();
            PopupManager.RemoveList();
            stage.Run(seconds: 0.25f);
        }
    }

    /// <summary>With a finger, on the board.</summary>
    public static void Touch(this ScreenStage stage, string kind, float height = 0.4f)
    {
        stage.WakeFeatures();
        // Takes the first of its kind and throws if the board has none.
        var thing = Camping.All(kind)[0];
        CameraManager.Instance!.ClearFollowTarget();
        CameraManager.Instance.CenterOn(thing);
        // The camera must have come to rest before the world position is turned into a screen
        // position, or the tap would miss.
        stage.Settle();
        stage.Tap(CameraManager.Camera!.WorldToScreen(thing.Position2D + new Vector2(0, height)));
        stage.Settle();
    }

    /// <summary>
    /// Writes straight into the shared definitions; an unknown kind throws.
    /// </summary>
    public static void Discover(params string[] kinds) =>
        Array.ForEach(kinds, static kind => MatchObjectDefinition.Definitions[kind]!.m_discoveryState = DiscoveryItemStateID.Discovered);

    public static void CallMerchant(this ScreenStage stage)
    {
        // The kinds are marked as discovered before the visit, since the merchant's offer draws on
        // what the player knows.
        Discover("LifeTree_2", "Dragon_Grass_0", "Treasure_Chest_2", "Dragon_Kite_0");
        Merchant.Visit();
        stage.Settle();
    }

    /// <summary>The calendar as if its last reward had been claimed so many days ago.</summary>
    public static void HaveBreakfasted(this ScreenStage stage, int daysAgo, int week, int day)
    {
        // The record goes in before the features are switched on and the game is re-entered, so
        // that the calendar reads this one. Coming back after zero time keeps the distance at
        // daysAgo.
        Preferences.Current.SetText(nameof(PlayerActivityData), Json.Write(new PlayerActivityData
        {
            LastTimeRewardReceived = stage.Clock.LocalNow.AddDays(-daysAgo),
            CurrentWeek = week,
            CurrentDay = day,
        }));
        stage.Put("Dragon_Crimson_2_Root");
        stage.HasFeatures = true;
        stage.ComeBackAfter(TimeSpan.Zero);
        stage.Run(seconds: 1);
    }
}
