/*
 * Runs the timer that gives energy back, and sells a refill for gems. The time of the next point
 * lies in the shared ledger; UpdateEnergyFromAppointment turns elapsed intervals into credits and
 * has to be called again and again for energy to return. Both dialogs go through OfferRefill and
 * end in Event_EnergyRefillPurchaseRequested when confirmed. Only the one for too little energy
 * has a follow-up when cancelled, which offers the camp instead.
 */
using Quillmere.Analytics.Vendors;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Economy;

// Energy is spent on levels and comes back, by itself or for gems.
public static partial class Currencies
{
    /// <summary>When the next point of energy is due.</summary>
    public static TimeStamp? s_nextEnergyTime
    {
        // Reads pass through StoredTime.Within with the interval, while the setter stores what it
        // is given; null stays null and means that no timer has been set.
        get => _ledger.NextEnergy is { } next ? StoredTime.Within(next, k_energyEveryNSeconds) : null;
        set => _ledger.NextEnergy = value;
    }

    /// <summary>Lives no longer come back.</summary>
    public static TimeStamp? s_nextLifeTime { get => _ledger.NextLife; set => _ledger.NextLife = value; }

    /// <summary>In gems.</summary>
    public static int CostToRefillEnergy => Math.Max(0, RoomFor(CurrencyID.Energy) * k_energyCostInPremium);

    /// <summary>None when it is full already.</summary>
    public static int? SecondsUntilEnergyIsFull =>
        s_nextEnergyTime is { } next && CurrencyCaps.TryGetValue(CurrencyID.Energy, out var cap) && Energy < cap
            ? next.SecondsLeft + (cap - Energy - 1) * k_energyEveryNSeconds
            : null;

    /// <summary>Credits every point that has fallen due, also while the game was closed. Those that don't fit are lost.</summary>
    public static void UpdateEnergyFromAppointment()
    {
        // Without a time nothing can be counted, so no energy is credited and a whole new interval
        // begins. Callers can rely on a time being set afterwards.
        if (s_nextEnergyTime is null)
        {
            ErrorSink.Report(
                "Trying to update energy based on time since last login, but s_nextEnergyTime is null. It should have been loaded.");
            s_nextEnergyTime = new TimeStamp(k_energyEveryNSeconds);
            return;
        }

        // Whole intervals gone by since the time was set. The overflow that Credit returns is
        // ignored: with a cap of 5, 4 held and 3 points due, Change stores 5 and the other 2 are
        // gone. Zero points book nothing, so the statistics hear nothing either.
        var points = s_nextEnergyTime.Appointment_GetElapsedCycles(k_energyEveryNSeconds, makeTimerCurrent: true);
        if (points > 0)
            Credit(CurrencyID.Energy, points, EnumEconEarnType.TIME_PASS, null);
        else if (points < 0)
            ErrorSink.Report("Energy Appointment wants to credit the player with negative energy. Something is wrong!");
    }

    public static void UpdateLifeFromAppointment() => Reports.Warning("'Life' currency is deprecated!");

    public static void ShowRefillEnergyDialog()
    {
        // Passing null for cancelled means that declining leads nowhere, as the player asked for
        // this dialog without being short of energy for a level.
        if (!IsFull(CurrencyID.Energy))
            OfferRefill("Script/Dialog_RefillChalices_Title", ScriptLocalization.Get("Script/Dialog_RefillChalices_Body"), cancelled: null);
    }

    /// <param name="energyNeeded">Is not shown.</param>
    public static void ShowNotEnoughEnergyDialog(int energyNeeded)
    {
        _ = energyNeeded;
        // Comes before the sound, so that a player with full energy neither hears nor sees
        // anything.
        if (IsFull(CurrencyID.Energy))
            return;

        AudioManager.Instance.Play(AudioManager.Instance.SFX_ShowNeedChalices);
        var body = ScriptLocalization.Get("Script/Dialog_NotEnoughChalices_BodyA") + "\n"
            + ScriptLocalization.Get("Script/Dialog_NotEnoughChalices_BodyB");
        OfferRefill("Script/Dialog_NotEnoughChalices_Title", body, Event_BuyEnergyCancelledAfterNotEnoughEnergyDialog);
    }

    public static void Event_EnergyRefillPurchaseRequested()
    {
        // Has to be read before Fill: it is the missing points times the price of one, and would
        // be 0 once they are there. It is worked out anew here, so points that came back while the
        // dialog was open are not paid for.
        var cost = CostToRefillEnergy;
        // Charge forgives what is missing, so this check is what keeps a refill from being given
        // for too few gems. It also fails while purchases are not allowed, whatever the player
        // holds.
        if (!CanAfford(CurrencyID.Premium, cost))
        {
            ErrorSink.Report(
                $"Somehow confirmed a Chalice purchase when the player can't afford it. Cost: {cost} {CurrencyID.Premium}");
            return;
        }

        Fill(CurrencyID.Energy, EnumEconEarnType.BUY_ENERGY, null);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_RefillEnergy);
        // Mere decoration: where the icon or its widget is missing, the purchase goes on without
        // particles.
        if (FindEnergyIcon().OrNone() is { } icon && icon.Get<Widget>() is { } widget)
            Globals.CreateParticlesOverUI(PrefabDB.kPrefabName_Particles_ChaliceExplosion, widget, icon);
        Charge(CurrencyID.Premium, cost, EnumEconSpendType.SPEEDUP, null);
        // Asked for only after both the credit and the charge, so that the save covers the refill
        // together with its price.
        HWSaveLoad.SaveSoon();
        Track.SpendGems(Game.Instance?.m_currentScene.ToString() ?? "", cost, "Refill Chalices");
        Track.SpendGems_RefillChalices(cost);
    }

    /// <summary>The camp costs no energy: a player who has none is shown the way there.</summary>
    public static void Event_BuyEnergyCancelledAfterNotEnoughEnergyDialog()
    {
        // Each layout of the world map keeps its own mark for an open camp. Outside the world
        // nothing is offered.
        if (!Game.InWorld || !(Game.WorldMapV2 ? WorldMapManager.Instance.isWorldMapV2CampUnlocked : Game.Instance!.IsCampUnlocked))
            return;

        var dialog = ModalGeneric1ButtonDefinition.Presets.Simple1Button(
            ScriptLocalization.Get("Script/Dialog_NoEnergy_ShortcutToCamp_Header"),
            ScriptLocalization.Get("Script/Dialog_NoEnergy_ShortcutToCamp_Body"),
            ScriptLocalization.Get("Script/Button_PlayCamp"),
            obscureScreen: true,
            MatchObjectDefinition.Definitions[PrefabDB.kPrefabName_GoToCampIcon],
            showSpinningRaysForFocalObject: false,
            modalClosedCallback: null,
            confirmCallback: Event_BuyEnergyCancelledAfterNotEnoughEnergyDialog_PressedPlayCamp);
        PopupManager.Show(dialog, PopupAdditionMode.STACK);
    }

    /// <summary>In the second layout the towers may have freed a camp that the player has never been in.</summary>
    public static void Event_BuyEnergyCancelledAfterNotEnoughEnergyDialog_PressedPlayCamp()
    {
        // A camp can be open in the second layout while IsCampUnlocked is still false; it is then
        // entered like a level, by way of the world map's manager. Without a game this falls to
        // the other branch, which does nothing.
        if (Game.Instance is { IsCampUnlocked: false })
            WorldMapManager.TryEnterLevelAndChargeProperEnergyCost(Globals.k_homeLevelID, addWorldMapToBackStack: true);
        else
            Game.Instance?.Request_LoadHome(fallbackToWorld: false);
    }

    /// <summary>
    /// The price shown is that of the moment the dialog is made; confirming works it out again.
    /// </summary>
    private static void OfferRefill(string titleTerm, string body, Action? cancelled) => PopupManager.Show(
        ModalDialogDefinition.Presets.PurchaseConfirmation(ScriptLocalization.Get(titleTerm), body, CurrencyID.Premium, CostToRefillEnergy,
            obscureScreen: true, focalObject: null, showSpinningRaysForFocalObject: false, Event_EnergyRefillPurchaseRequested, cancelled),
        PopupAdditionMode.STACK);

    /// <summary>
    /// Picks the icon of the screen the player is on. Exists is asked before Instance, and null
    /// comes back if that screen's handler is not there, which the caller has to expect.
    /// </summary>
    private static SceneObject? FindEnergyIcon()
    {
        if (Game.InLevelOrHome)
            return InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance.GetIcon(CurrencyID.Energy) : null;
        return WorldMap_UIEventHandler.Exists ? WorldMap_UIEventHandler.Instance.ChaliceObj : null;
    }
}
