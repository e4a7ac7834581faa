/*
 * Takes an object off the board for coins, or for nothing. TrySell checks the state and then shows
 * a refusal, asks a question or goes straight to Event_TrySellConfirmed, which the button of the
 * question calls as well. That method sets the object to dying first and pays only if this worked;
 * the object itself disappears later, in UpdateDying. SellValue is worked out anew for the
 * question and for the payment.
 */
using System.Globalization;
using Quillmere.Analytics.GameEvents;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Boards;

// Selling a thing, or throwing away what is worth nothing: whether the player is asked first, and what it brings.
public partial class DrawnObject
{
    /// <summary>
    /// Kept apart from the amount, so that a set value of 0 is not taken for no value at all.
    /// </summary>
    public bool m_hasDynamicSellValue { get; set; }

    public int m_dynamicSellValue { get; set; }

    /// <summary>In coins; 0 outside of the camp and of events.</summary>
    public int SellValue => !Game.InAHomeArea && !Game.InAnEventArea ? 0
        : m_hasDynamicSellValue ? m_dynamicSellValue
        : Definition.GetSellValue(Game.InAnEventArea);

    /// <summary>
    /// The list of the category has to hold exactly one object; with two on it, this is false for
    /// both.
    /// </summary>
    private bool IsLastThatMustStay => Definition.PreventSellIfLastInThisCategory is not CategoryID.NONE and var category
        && CategoryObjects.TryGetValue(category, out var alike) && alike.Count == 1;

    public void SetDynamicSellValue(int coins)
    {
        m_dynamicSellValue = coins;
        m_hasDynamicSellValue = true;
    }

    /// <summary>Sells the object, as a rule after a question.</summary>
    /// <param name="disableConfirm">Without a question.</param>
    /// <param name="ignoreSellable">Also kinds that are not for sale.</param>
    public void TrySell(bool disableConfirm, bool ignoreSellable)
    {
        if (!IsInASellableState(ignoreSellable))
            return;

        // Tested before the question, so neither disableConfirm nor ignoreSellable lifts this
        // rule.
        if (IsLastThatMustStay)
            PopupManager.Show(ExplainWhyItStays(), PopupAdditionMode.STACK);
        else if (Definition.ConfirmSell && !disableConfirm)
            PopupManager.Show(AskBeforeSale(), PopupAdditionMode.STACK);
        else
            Event_TrySellConfirmed();
    }

    public void Event_TrySellConfirmed()
    {
        var coins = SellValue;
        // A second call finds the object in Dying, which TrySetToSetToDying refuses, so one sale
        // is paid once.
        if (Game.IsChangingScenes || !TrySetToSetToDying(DeathReasonID.Sold))
            return; // a camp that is being left has been saved already

        var (level, id) = (CurrentLevel?.ID ?? "", (long)m_guid);
        if (coins < 1)
        {
            AudioManager.Instance.Play(AudioManager.Instance.SFX_ItemTrashed);
            HWAnalyticsHelper.SendDestroyItemEvent(level, Definition, id);
        }
        else
        {
            Currencies.KeepInCamp(CurrencyID.Emblems, Currencies.Credit(CurrencyID.Emblems, coins, EnumEconEarnType.SELL, this));
            AudioManager.Instance.Play(AudioManager.Instance.SFX_SellKaching);
        }

        if (HasCategory(CategoryID.EggChests) || HasCategory(CategoryID.NestVaults))
            HWAnalyticsHelper.SendChestEvent(coins < 1 ? "destroy" : "sell", level, Definition, id);
        DragonBookPip.TryUpdateDragonBookPIP(this);
        // The object can still be asked for its position, as it has only been set to dying.
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_SellOrTrash, DrawnObjectPosition);
    }

    private ModalGeneric1ButtonDefinition ExplainWhyItStays() => ModalGeneric1ButtonDefinition.Presets.Simple1Button(
        WithName("Script/DialogCannotSellLast_Title"), WithName("Script/DialogCannotSellLast_Body"),
        ScriptLocalization.Get("Script/Button_Okay"), obscureScreen: true, Definition, showSpinningRaysForFocalObject: false,
        modalClosedCallback: null, confirmCallback: null);

    private ModalGeneric2ButtonDefinition AskBeforeSale()
    {
        var coins = SellValue;
        var (title, body, button) = coins < 1
            ? ("Script/Dialog_TrashConfirm_Title", "Script/Dialog_TrashConfirm_Body", "Script/Button_Trash")
            : ("Script/Dialog_SellConfirm_Title", "Script/Dialog_SellConfirm_Body", "Script/Button_Sell");
        // The digits are written in the invariant culture first, so the converter gets the same
        // form whatever the system's language.
        var amount = CPRConverter.GetNumberByLocalize(coins.ToString(CultureInfo.InvariantCulture));
        // Cancelling or tapping outside sells nothing, since neither has a callback.
        return ModalGeneric2ButtonDefinition.Presets.Simple2Button(
            WithName(title), WithName(body).Replace("{AMOUNT}", amount, StringComparison.Ordinal),
            ScriptLocalization.Get(button), ScriptLocalization.Get("Script/Button_Cancel"), Event_TrySellConfirmed, redButtonCallback: null,
            closedCallback: null, closeWithExternalTap: true, obscureScreen: true, Definition, showSpinningRaysForFocalObject: false);
    }

    private string WithName(string term) => ScriptLocalization.Fill(term, Definition.Name);
}
