/*
 * Sells the item held by one glass case for premium currency, as long as the case stands and its
 * timer runs. Show stores the case, the item's kind and the timer id, which the other methods rely
 * on, and fills the labels. OnStep keeps the countdown current and closes the dialog once the case
 * is gone or the timer has expired. OnPurchase takes the payment and swaps the case for an object
 * that carries the item as loot.
 */
using Quillmere.Boards;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Services;

namespace Quillmere.Economy;

/// <summary>The dialog that sells what stands in a glass case.</summary>
public sealed class Modal_ProgressionDupeOffer : Component
{
    public Component_View_DrawnObjectIcon drawnObjectIcon = null!;
    public Label itemName = null!;
    public Label description = null!;
    public Label timer = null!;
    public Label purchaseButtonLabel = null!;

    /// <summary>The time that is left.</summary>
    public Slider slider = null!;

    public Component_View_UITransition transitioner = null!;

    private DrawnObject? _glassCase;
    private MatchObjectDefinition? _kind;
    private string _timerId = "";
    private int _secondsShown;

    /// <summary>
    /// Worked out anew on each read from the kind and the player's area, so Show must have set
    /// _kind first.
    /// </summary>
    private int Cost => _kind!.GetDupeCostGems(Game.InAnEventArea);

    protected override void OnStep()
    {
        var running = HWServices.GetTimerService().GetTimer(_timerId);
        if (!_glassCase.IsAlive() || running is { Status: EnumTimerStatus.EXPIRED })
        {
            Hide();
        }
        else if (running is not null && (int)running.RemainingTime != _secondsShown)
        {
            // Whole seconds only, so the label is not rewritten on every step; the -1 from Show
            // forces the first write.
            _secondsShown = (int)running.RemainingTime;
            timer.Text = OfferTexts.FormatTimeSpanWithUnits(TimeSpan.FromSeconds(_secondsShown));
            // The slider gets the elapsed share: a remaining share of 0.25 puts it at 0.75.
            slider.Value = 1 - (float)running.GetRemainingTimePercentage();
        }
    }

    public void Show(DrawnObject glassCase, string item)
    {
        if (OfferTexts.KindOf(item) is not { } kind)
            return;

        (_glassCase, _kind, _timerId, _secondsShown) = (glassCase, kind, HWProgressionDupeController.Instance.GetDupeId(glassCase), -1);
        purchaseButtonLabel.Text = Digits.Of(Cost);
        itemName.Text = kind.HasVisibleLevel
            ? Digits.InReadingOrder(kind.Name, CPRConverter.GetNumberByLocalize(kind.GetVisibleLevelTextShortParenthetical()))
            : kind.Name;
        description.Text = ScriptLocalization.Format("Script/ProgressionDupe_TimerLabel", itemName.Text, "\n\n");
        transitioner.Show();
        DrawnObject.CreateIcon_ForView(item, drawnObjectIcon, anchorToBottomOfBounds: false);
    }

    public void Hide() => transitioner.Hide();

    public void OnPurchase()
    {
        if (!transitioner.IsShowing || !_glassCase.IsAlive())
            return;

        // Closes before the balance is checked, so a refusal ends the dialog just as a sale does.
        Hide();
        if (!Currencies.CanAfford(CurrencyID.Premium, Cost))
        {
            Currencies.ShowNotEnoughPremiumCurrency();
            return;
        }

        Currencies.Charge(CurrencyID.Premium, Cost);
        ShopSaveManager.PurchasedProgressionDupe(_timerId);
        _glassCase.Deselect(moveCenterForce: false);
        var cracked = HWProgressionDupeController.Instance.GetPrefabForWidthAndHeight(_kind!, purchased: true);
        var bought = _glassCase.DestroyAndReplaceWith(OfferTexts.KindOf(cracked)!, wasConstructed: false);
        bought?.UpdateZ(forceUpdate: true);
        // The item is not placed on the board itself but goes into the loot of whatever replaced
        // the case.
        bought?.CustomLootBundle.AddLoot(_kind!.PrefabName);
        HWServices.GetTimerService().StopTimer(_timerId);
    }
}
