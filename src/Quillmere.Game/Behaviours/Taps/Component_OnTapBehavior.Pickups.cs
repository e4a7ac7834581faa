/*
 * Collects what is tapped in a fixed order: check that the object carries the right component,
 * check for room with coins, stone and energy, credit, then show the flight and a floating text. A
 * tap that fails a check returns early and leaves the object where it is. ShowCollected joins
 * FlyTo, which also ends the object, with ShowAmount, which only shows text. TellIfCoinsAreFull
 * and TellIfStoneIsFull also decide for DropLoot_NotInOrbs whether an orb keeps its money.
 */
using System.Globalization;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Behaviours;

// What a tap collects, such as coins and gems. It counts at once; the flight to its bar only shows it.
public sealed partial class Component_OnTapBehavior
{
    /// <summary>
    /// Whole units, with the fraction cut: a Strength of 2.5 gives 2 here but 2.5 in ExactAmount.
    /// The invariant culture keeps the decimal point in every language.
    /// </summary>
    private string Amount => ((int)m_owner.Strength).ToString(CultureInfo.InvariantCulture);

    private string ExactAmount => m_owner.Strength.ToString(CultureInfo.InvariantCulture);

    public void CustomCall_EmblemTapped()
    {
        // The component is checked first, so an object without coins does not raise the message
        // about a full purse.
        if (Get<Component_MagicEmblem>() is not { } coins || TellIfCoinsAreFull())
            return;

        coins.Event_EmblemHitUI();
        ShowCollected(CurrencyID.Emblems, "+$" + Amount);
    }

    public void AwardSingleCoin()
    {
        if (TellIfCoinsAreFull())
            return;

        // One coin is credited whatever the Strength, and directly, so this works on objects
        // without a coin component.
        Currencies.Credit(CurrencyID.Emblems, 1, EnumEconEarnType.COLLECT, i_source: null);
        ShowCollected(CurrencyID.Emblems, "+$1");
    }

    public void CustomCall_StoneTapped()
    {
        if (Get<Component_Stone>() is not { } stone || TellIfStoneIsFull())
            return;

        stone.Event_StoneHitUI();
        ShowCollected(CurrencyID.Stone, "+" + Amount);
        TomeTip.ShowGameTip(GameTipTypeID.Tip_StoneCollected);
    }

    public void CustomCall_PremiumTapped()
    {
        if (Get<Component_PremiumCurrency>() is not { } gems)
            return;

        gems.Event_PremiumCurrencyHitUI();
        ShowCollected(CurrencyID.Premium, $"+{Amount}!");
    }

    public void CustomCall_EnergyTapped()
    {
        if (Get<Component_Energy>() is not { } energy)
            return;

        if (Currencies.IsFull(CurrencyID.Energy))
        {
            FloatingText.CreateInfoText(ScriptLocalization.Get("Script/Dialog_Energy_Full"), InfoTextColorID.Red, m_owner);
            return;
        }

        energy.Event_EnergyHitUI();
        ShowCollected(CurrencyID.Energy, "+" + ExactAmount);
    }

    public void CustomCall_PointsTapped()
    {
        if (Get<Component_PointsObject>() is not { } points)
            return;

        points.Event_PointsHitUI();
        FlyTo(Hud?.ScorePointsFlyTarget);
        FloatingText.CreateBonusPointsText(
            "+" + ExactAmount, (int)m_owner.Strength, FloatingTextManager.Instance.PointsAmountPrefabs[0], m_owner.DrawnObjectPosition,
            m_owner.Definition.ItemLevel);
    }

    /// <summary>In a camp it is worth a coin.</summary>
    public void CustomCall_EventCurrencyTapped()
    {
        if (Game.InAHomeArea)
        {
            AwardSingleCoin();
            return;
        }

        // Without a record for the current event nothing is credited and the object stays.
        if (HWEventManager.GetEventSaveDataForCurrentEvent() is not { } record)
            return;

        // The old progress has to be read before the credit below changes it, because the increase
        // is shown later, on arrival. A progress of 40 and a Strength of 5 show 40 to 45.
        var (before, amount) = (record.m_eventProgress, (int)m_owner.Strength);
        HWEventManager.RecieveEventCurrency(amount, 0, 0);
        FlyTo(Component_View_EventBar.Exists ? Component_View_EventBar.Instance.SceneObject : null,
            () => ShowEventProgress(before, before + amount));
        ShowAmount(CurrencyID.Emblems, "+" + Amount);
    }

    /// <summary>
    /// Exists is asked before Instance, so callers get null without a HUD and can skip their
    /// display.
    /// </summary>
    private static InLevel_UIEventHandler? Hud => InLevel_UIEventHandler.Exists ? InLevel_UIEventHandler.Instance : null;

    /// <summary>
    /// Not a plain query: when it returns true it has already shown the message, the tip and, in a
    /// home area, the banner. Ask once per tap, and only when room is needed.
    /// </summary>
    private bool TellIfCoinsAreFull()
    {
        if (!Currencies.IsFull(CurrencyID.Emblems))
            return false;

        TellOfFullStorage("Script/Storage_CoinsFull", GameTipTypeID.Tip_CoinsFull);
        if (Game.InAHomeArea)
            Hud?.Obj_EggButtonSpendBannerTransitioner?.Show(playOpenPageSound: true);
        return true;
    }

    private bool TellIfStoneIsFull()
    {
        if (!Currencies.IsFull(CurrencyID.Stone))
            return false;

        TellOfFullStorage("Script/Storage_StoneFull", GameTipTypeID.Tip_StoneFull);
        Hud?.Obj_BuildButtonSpendBannerTransitioner?.Show(playOpenPageSound: true);
        return true;
    }

    private void TellOfFullStorage(string term, GameTipTypeID tip)
    {
        FloatingText.CreateInfoText(ScriptLocalization.Get(term), InfoTextColorID.Red, m_owner);
        TomeTip.ShowGameTip(tip);
    }

    private void ShowCollected(CurrencyID currency, string text)
    {
        FlyTo(Hud?.GetIcon(currency));
        ShowAmount(currency, text);
    }

    private void ShowAmount(CurrencyID currency, string text) =>
        FloatingText.CreateCurrencyFloatingText(text, currency, m_owner.DrawnObjectPosition, m_owner.Definition.ItemLevel);

    /// <summary>What has been collected must not stay, or it could be collected again.</summary>
    /// <param name="target">Without one the object dies where it is.</param>
    /// <param name="arrived">Has to end the flight; without it the object dies there.</param>
    private void FlyTo(SceneObject? target, Action? arrived = null)
    {
        if (target.IsAlive())
            m_owner.TryFlyToUIAtScreenLocation(target, arrived);
        else
            m_owner.TrySetToSetToDying(DeathReasonID.ReachedTarget);
        m_owner.Deselect(moveCenterForce: false); // only now: let go beside its like, it would merge
        Flasher.FlashWhite(m_owner);
    }

    private void ShowEventProgress(int before, int after)
    {
        // A callback given to FlyTo must end the object itself, as this does; left alive, it could
        // be tapped and credited again.
        m_owner.TrySetToSetToDying(DeathReasonID.ReachedTarget, instakillOverride: true);
        HWEventManager.ShowIncrease(before, after);
    }
}
