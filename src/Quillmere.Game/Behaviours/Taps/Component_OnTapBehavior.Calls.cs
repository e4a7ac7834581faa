/*
 * Turns the script name from an object sheet into a delegate that works on the tapped component.
 * FindCall looks the name up in one static table, and Tap invokes the definition's
 * Event_CustomTapFunction with the component as its argument, after loot, sound and particles. The
 * delegates hold no object of their own, so one entry can serve all objects of a kind. Entries
 * wrapped by Opening let the object go before their method runs; the others run the method
 * directly.
 */
namespace Quillmere.Behaviours;

// The operations that the object sheets may name in the column "On Tap: Custom Script".
public sealed partial class Component_OnTapBehavior
{
    /// <summary>
    /// A method can be named in a sheet only if it has an entry here. The keys come from nameof, so
    /// renaming a method also changes the name that the sheets must use. Lookup is by exact case:
    /// customcall_stonetapped finds nothing. Two entries with the same key would not throw, as the
    /// later one replaces the earlier.
    /// </summary>
    private static readonly Dictionary<string, Action<Component_OnTapBehavior>> _calls = new()
    {
        [nameof(CustomCall_EmblemTapped)] = static tap => tap.CustomCall_EmblemTapped(),
        [nameof(AwardSingleCoin)] = static tap => tap.AwardSingleCoin(),
        [nameof(CustomCall_StoneTapped)] = static tap => tap.CustomCall_StoneTapped(),
        [nameof(CustomCall_PremiumTapped)] = static tap => tap.CustomCall_PremiumTapped(),
        [nameof(CustomCall_PointsTapped)] = static tap => tap.CustomCall_PointsTapped(),
        [nameof(CustomCall_EnergyTapped)] = static tap => tap.CustomCall_EnergyTapped(),
        [nameof(CustomCall_EventCurrencyTapped)] = static tap => tap.CustomCall_EventCurrencyTapped(),
        [nameof(CustomCall_StarterPackGoldChestOpen)] = static tap => tap.CustomCall_StarterPackGoldChestOpen(),
        [nameof(CustomCall_StarterPackDialogOpen)] = Opening(static tap => tap.CustomCall_StarterPackDialogOpen()),
        [nameof(CustomCall_TimedBundleDialogOpen)] = Opening(static tap => tap.CustomCall_TimedBundleDialogOpen()),
        [nameof(CustomCall_JeweledEggTapped)] = static tap => tap.CustomCall_JeweledEggTapped(),
        [nameof(CustomCall_MysteryEggTapped)] = static tap => tap.CustomCall_MysteryEggTapped(),
        [nameof(CustomCall_DirectUpgrade)] = static tap => tap.CustomCall_DirectUpgrade(),
        [nameof(CustomCall_TapTemporaryObject)] = Opening(static tap => tap.CustomCall_TapTemporaryObject()),
        [nameof(Drop_Loot_CustomLootOnly)] = static tap => tap.Drop_Loot_CustomLootOnly(),
        [nameof(DropLoot_ScorePuzzleGenerator)] = static tap => tap.DropLoot_ScorePuzzleGenerator(),
        [nameof(GetCampAndChillPoint)] = static tap => tap.GetCampAndChillPoint(),
        [nameof(CustomCall_ShakeCamera)] = static tap => tap.CustomCall_ShakeCamera(),
        [nameof(CustomCall_NeighborHealerActivate)] = static tap => tap.CustomCall_NeighborHealerActivate(),
        [nameof(CustomCall_MonsterHomeTapped)] = static tap => tap.CustomCall_MonsterHomeTapped(),
        [nameof(CustomCall_OnTapRivuShip)] = Opening(static tap => tap.CustomCall_OnTapRivuShip()),
        [nameof(CustomCall_FlyByShop_IAPOffer_Tapped)] = Opening(static tap => tap.CustomCall_FlyByShop_IAPOffer_Tapped()),
        [nameof(CustomCall_Parachute_Tapped)] = Opening(static tap => tap.CustomCall_Parachute_Tapped()),
        [nameof(CustomCall_PortalTapped)] = Opening(static tap => tap.CustomCall_PortalTapped()),
        [nameof(CustomCall_CampAndChillTapped)] = Opening(static tap => tap.CustomCall_CampAndChillTapped()),
        [nameof(CustomCall_OnDailyChestPlinthTapped)] = Opening(static tap => tap.CustomCall_OnDailyChestPlinthTapped()),
        [nameof(CustomCall_TomeTipTapped)] = static tap => tap.CustomCall_TomeTipTapped(),
        [nameof(CustomCall_FogAreaTapped)] = static tap => tap.CustomCall_FogAreaTapped(),
        [nameof(CustomCall_FogAreaTapped_CloudDungeon)] = Opening(static tap => tap.CustomCall_FogAreaTapped_CloudDungeon()),
        [nameof(CustomCall_KeyTapped_CloudDungeon)] = static tap => tap.CustomCall_KeyTapped_CloudDungeon(),
        [nameof(CustomCall_EggNestTapped)] = static tap => tap.CustomCall_EggNestTapped(),
        [nameof(CustomCall_OnTapAlarmBonus)] = Opening(static tap => tap.CustomCall_OnTapAlarmBonus()),
        [nameof(CustomCall_ProgressionDupeDialogOpen)] = Opening(static tap => tap.CustomCall_ProgressionDupeDialogOpen()),
        [nameof(CustomCall_ProgressionDupePurchasedTap)] = static tap => tap.CustomCall_ProgressionDupePurchasedTap(),
        [nameof(CustomCall_ScorePuzzle_Generator)] = static tap => tap.CustomCall_ScorePuzzle_Generator(),
        [nameof(CustomCall_TapMonument)] = Opening(static tap => tap.CustomCall_TapMonument()),
        [nameof(CustomCall_SeasonDecisionEgg)] = Opening(static tap => tap.CustomCall_SeasonDecisionEgg()),
    };

    /// <summary>The operation that a sheet names for the taps of a kind of object; none for an unknown name.</summary>
    public static Action<Component_OnTapBehavior>? FindCall(string name) => _calls.GetValueOrDefault(name);

    /// <summary>Still selected behind its screen, the object would use up the next tap only to be let go.</summary>
    private static Action<Component_OnTapBehavior> Opening(Action<Component_OnTapBehavior> screen) => tap =>
    {
        // This happens whatever the screen then does: a portal tapped outside the home camp opens
        // nothing but is still deselected. It also precedes calls that destroy the object, such as
        // that of an expired bundle chest. Pickups are not wrapped, because FlyTo has to start
        // their flight before it deselects them; let go earlier, a coin beside other coins would
        // merge.
        tap.m_owner.Deselect(moveCenterForce: false);
        screen(tap);
    };
}
