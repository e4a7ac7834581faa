/*
 * Fills one card of the gem shop from a pack and handles the taps on it. SetInfo must come first:
 * it stores the pack that the other methods read through Pack, then sets texts, gems, sold-out
 * state, stamp and bonus items. UpdateAfterMenuReopened repeats only the sold-out step, OnEnable
 * all of it if the language has changed. A tap on the card starts a purchase or, for a
 * subscription, a dialog; a tap on a bonus item opens a popup, and Event_ItemInfoClosed ends that.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market;

namespace Quillmere.Economy;

/// <summary>The card of one pack: its gems, what comes with them, and its price.</summary>
public sealed class Component_View_PremiumMenuScrollItem : Component
{
    public Button m_button = null!;
    public Component_View_DrawnObjectIcon m_mainIcon = null!;
    public Label m_premiumCurrencyAmount = null!;

    /// <summary>Takes the place of the large one for a subscription.</summary>
    public Label m_premiumCurrencyAmount_small = null!;

    public Label m_productName = null!;
    public Label m_cost = null!;

    // What comes with the gems: how many of each, and its picture on a button.
    public List<Label> names = [];
    /// <summary>
    /// Runs parallel to names: ShowBonusItems counts by names and uses the same index here, so this
    /// list must be at least as long.
    /// </summary>
    public List<Component_View_DrawnObjectIcon> drawnObjectIcons = [];
    public SceneObject m_bonusObjectLabel = null!;
    public SceneObject? m_emptyBundleDecor;

    public SceneObject m_sizzleLabelObj = null!;
    public Label m_sizzleLabel = null!;
    public SceneObject m_starEmblem = null!;
    public SceneObject m_soldOut = null!;
    public SceneObject m_valueStamp = null!;
    public Label? m_valueLabel;

    /// <summary>The card of the seasonal offer, which goes when that is over.</summary>
    public bool isQuizItem;

    private string _message = "";
    private int _language = -1;
    private Action? _comeBack;

    public PremiumCurrencyPackDefinition? m_packDefinition { get; private set; }

    public int indexReal { get; private set; } = -1;

    /// <summary>
    /// Null before SetInfo has run, in spite of its type.
    /// </summary>
    private PremiumCurrencyPackDefinition Pack => m_packDefinition!;

    protected override void OnEnable()
    {
        // Texts are looked up only in SetInfo, so a card enabled after a change of language is
        // filled again with the arguments it had. Before the first SetInfo there is no pack and
        // nothing to redo.
        if (m_packDefinition is not null && _language != LanguageSource.languageIndex)
            SetInfo(Pack, indexReal, _message);
    }

    /// <summary>
    /// A pack limited to one is sold out once a purchase of it is recorded, a subscription only
    /// while a daily pass exists, since DailyPass refuses a second one.
    /// </summary>
    public static bool IsSoldOut(PremiumCurrencyPackDefinition pack) =>
        (pack.LimitToOne && ShopSaveManager.HardCoinEverPurchased(pack)) || (pack.IsSubscription && DailyPass.Instance is not null);

    /// <param name="def">The pack.</param>
    /// <param name="index">The card's place in the shop.</param>
    /// <param name="message">Stands in place of the price, unless it is empty.</param>
    public void SetInfo(PremiumCurrencyPackDefinition def, int index, string message)
    {
        (m_packDefinition, indexReal, _message, _language) = (def, index, message, LanguageSource.languageIndex);
        m_cost.Text = message.Length > 0 ? message : OfferTexts.Price(def);
        m_productName.Text = OfferTexts.NameOf(def.IconPrefab ?? def.EngineID);
        // Above 0, not from 0: "pinch2x" gives 5 and gets the bonus word with its name, while an
        // id that begins with "2x" would not.
        if (def.EngineID.IndexOf("2x", StringComparison.Ordinal) > 0)
            m_productName.Text = Digits.InReadingOrder(m_productName.Text, ScriptLocalization.Get("Script/Bonus"));

        ShowGems();
        SetSoldOutAndSpecialStateIfApplicable();
        SetValueStamp();
        if (def.IconPrefab is { } icon)
            DrawnObject.CreateIcon_ForView(icon, m_mainIcon, anchorToBottomOfBounds: false);
        ShowBonusItems();
    }

    public void SetSoldOutAndSpecialStateIfApplicable()
    {
        var isSoldOut = m_soldOut.Active = IsSoldOut(Pack);
        m_sizzleLabelObj.Active = !isSoldOut && Pack.SizzleTextLocKey.Length > 0;
        if (m_sizzleLabelObj.Active)
            m_sizzleLabel.Text = CPRConverter.GetNumberByLocalize(ScriptLocalization.Get(Pack.SizzleTextLocKey));
        m_starEmblem.Active = Pack.LimitToOne || Pack.IsSubscription;
        (m_button.IsUsable, m_button.Reason) = (!isSoldOut, ScriptLocalization.Get("Shop/SoldOut"));
    }

    /// <summary>The seasonal offer has a stamp of its own.</summary>
    public void SetValueStamp()
    {
        m_valueStamp.Active = Pack.IsOfferQuiz || Pack.HasValueStamp;
        // A quiz offer shows the stamp too, but the text of its label is left as it is.
        if (!Pack.IsOfferQuiz && Pack.HasValueStamp)
            m_valueLabel?.Text = ScriptLocalization.Format("Script/ValueMultiple", Pack.ValueStampText);
    }

    public void UpdateAfterMenuReopened() => SetSoldOutAndSpecialStateIfApplicable();

    public void Event_Pressed()
    {
        Reports.Info(Pack.EngineID);
        if (!Pack.IsSubscription)
        {
            Billing.TryMakePurchase(Pack, "premium");
            return;
        }

        OfferHud.Map?.ShowForPremiumCurrencySubscription(Pack);
        OfferHud.Level?.ShowDailyPassConfirmation(Pack);
    }

    public void Event_BonusItem_1_Pressed() => ShowBonusItem(0);

    public void Event_BonusItem_2_Pressed() => ShowBonusItem(1);

    public void Event_BonusItem_3_Pressed() => ShowBonusItem(2);

    public void ShowInfoForBonusItem(BundleItem item)
    {
        if (!item.IsThing)
            return;

        // KnownBonusItems has already dropped unknown kinds, so this catches only items that other
        // callers pass in.
        if (OfferTexts.KindOf(item.BundleItemID) is not { } kind)
        {
            ErrorSink.Report($"Cannot find Definition for item: {item.BundleItemID}");
            return;
        }

        var body = item.Type == BundleItemType.MONSTER
            ? Digits.InReadingOrder(ScriptLocalization.Get("Script/DragonPower"), Digits.Of(kind.DragonPower), ": ")
            : kind.DescriptionShort_Base;
        // Kept in a field because the popup closes later. Both of its callbacks lead to
        // Event_ItemInfoClosed, which clears the field, so a second call does nothing.
        _comeBack = Component_View_PremiumCurrencyMenu.StepAside();
        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                kind.Name, kind.HasVisibleLevel ? $"{kind.GetVisibleLevelText()}\n{body}" : body,
                ScriptLocalization.Get("Script/Button_Okay"),
                obscureScreen: true, kind, showSpinningRaysForFocalObject: true, Event_ItemInfoClosed, Event_ItemInfoClosed),
            PopupAdditionMode.STACK);
    }

    public void Event_ItemInfoClosed()
    {
        _comeBack?.Invoke();
        _comeBack = null;
    }

    private void ShowBonusItem(int place)
    {
        // The place counts from 0 in the same filtered list that ShowBonusItems draws, so a button
        // opens the item pictured on it. A place beyond the list does nothing.
        if (KnownBonusItems() is var items && place < items.Count)
            ShowInfoForBonusItem(items[place]);
    }

    /// <summary>
    /// Empty when the config state is 0, whatever the pack holds. Items of no known kind drop out
    /// and later ones move up: if the first of three is unknown, the second takes place 0.
    /// </summary>
    private List<BundleItem> KnownBonusItems() => EmberfoldAppConfig.PREMIUM_SHOP_2_STATE == 0
        ? []
        : Pack.BundleItems.FindAll(static item => OfferTexts.KindOf(item.BundleItemID) is not null);

    private void ShowGems()
    {
        var gems = Digits.Of(Pack.NumberOfGems);
        var days = Digits.InReadingOrder(Digits.Of(Pack.SubscriptionDays), ScriptLocalization.Get("Script/Days"));
        (m_premiumCurrencyAmount.SceneObject.Active, m_premiumCurrencyAmount.Text) = (!Pack.IsSubscription && Pack.NumberOfGems > 0, $"+{gems}");
        (m_premiumCurrencyAmount_small.SceneObject.Active, m_premiumCurrencyAmount_small.Text) = (Pack.IsSubscription, $"{days} x {gems}");
    }

    private void ShowBonusItems()
    {
        var items = KnownBonusItems();
        m_bonusObjectLabel.Active = items.Count > 0;
        // The decor fills the gap on a card that has gems but nothing else; a pack with neither
        // leaves it hidden.
        m_emptyBundleDecor?.Active = items.Count == 0 && Pack.NumberOfGems > 0;
        // Each place is set either way, since a card can be filled again with another pack. With
        // two items and three places, the third's parent is hidden and its text emptied. An amount
        // of 3 reads " x3", an amount of 1 shows no count.
        for (var i = 0; i < names.Count; i++)
        {
            drawnObjectIcons[i].SceneObject.Parent!.Active = i < items.Count;
            names[i].Text = i < items.Count && items[i].Amount > 1 ? $" x{Digits.Of(items[i].Amount)}" : "";
            if (i < items.Count)
                DrawnObject.CreateIcon_ForView(items[i].BundleItemID, drawnObjectIcons[i], anchorToBottomOfBounds: false);
        }
    }
}
