/*
 * Fills a dialog with a card for each chest size and starts the purchase of the one that is
 * tapped. InitFromDefinition reads the held event and its tiers, and hides the card of a size that
 * has none. OnStep then keeps the small chest's price in line with whether it is free at that
 * moment. The four buttons share Buy, which hides the dialog before it asks HWGachaManager for the
 * purchase.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using static Quillmere.Progress.HWGachaManager;

namespace Quillmere.Progress;

/// <summary>Shows the four sizes of the event's chests of chance, each on a card.</summary>
public sealed class Component_View_Gacha : ClosingDialog, IModalDialog
{
    private const int MostChances = 5;

    public Label TitlePopup = null!;
    public Label ChanceLabel = null!;
    public Label costLabel_Small = null!, costLabel_Medium = null!, costLabel_Large = null!, costLabel_ExtraLarge = null!;

    public Label resourceRewardCountLabel_Small = null!, resourceRewardCountLabel_Medium = null!,
        resourceRewardCountLabel_Large = null!, resourceRewardCountLabel_ExtraLarge = null!;

    public Component_View_DrawnObjectIcon gachaItemIcon_Small = null!, gachaItemIcon_Medium = null!,
        gachaItemIcon_Large = null!, gachaItemIcon_ExtraLarge = null!;

    public List<Component_View_DrawnObjectIcon> possibleRewardIcons_Small = [], possibleRewardIcons_Medium = [],
        possibleRewardIcons_Large = [], possibleRewardIcons_ExtraLarge = [];

    // One for each size.
    public List<Image> resourceIcons = [];
    /// <summary>
    /// Show takes the size's number as the index, and does so before it looks for a tier, so even a
    /// size that the event lacks needs its label. The parent of each label is switched on and off
    /// as the card.
    /// </summary>
    public List<Label> names = [];

    private int _smallGachaCost;
    /// <summary>
    /// Null means that OnStep has not yet set the price since the last InitFromDefinition, so its
    /// next run is sure to write it.
    /// </summary>
    private int? _smallCostShown;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        // Without chests or an event the dialog keeps what it showed before.
        if (gachaDefinition is null || HWEventManager.eventDefinition is not { } held)
            return;

        TitlePopup.Text = ScriptLocalization.Format("Script/Thanksgiving_Event_Gacha_Title", held.EventName);
        ChanceLabel.Text = ScriptLocalization.Format("Script/XChances", MostChances);
        foreach (var icon in resourceIcons)
            icon.ShowIfKnown(held.GetEventResourceIconSpriteName());

        (_smallGachaCost, _smallCostShown) = (GetTier(GachaLevel.Small)?.Cost ?? 0, null);
        // Writes the plain price even if the chest is free now; the next OnStep puts that right,
        // since _smallCostShown was just cleared.
        Show(GachaLevel.Small, costLabel_Small, resourceRewardCountLabel_Small, gachaItemIcon_Small, possibleRewardIcons_Small);
        Show(GachaLevel.Medium, costLabel_Medium, resourceRewardCountLabel_Medium, gachaItemIcon_Medium, possibleRewardIcons_Medium);
        Show(GachaLevel.Large, costLabel_Large, resourceRewardCountLabel_Large, gachaItemIcon_Large, possibleRewardIcons_Large);
        Show(GachaLevel.ExtraLarge, costLabel_ExtraLarge, resourceRewardCountLabel_ExtraLarge, gachaItemIcon_ExtraLarge,
            possibleRewardIcons_ExtraLarge);
    }

    protected override void OnStep()
    {
        // The chest can turn free while the dialog is open. With a cost of 20 the label changes to
        // 0 in the step where that happens, and is then left alone until the cost changes again.
        var cost = IsGachaFree() ? 0 : _smallGachaCost;
        if (cost != _smallCostShown)
            (costLabel_Small.Text, _smallCostShown) = (Digits.Of(cost), cost);
    }

    public void OnSmallGachaClicked() => Buy(GachaLevel.Small);

    public void OnMediumGachaClicked() => Buy(GachaLevel.Medium);

    public void OnLargeGachaClicked() => Buy(GachaLevel.Large);

    public void OnExtraLargeGachaClicked() => Buy(GachaLevel.ExtraLarge);

    private void Buy(GachaLevel level)
    {
        // Only a transition that is no longer showing blocks the purchase; a dialog without that
        // component lets it through.
        if (Get<Component_View_UITransition>() is { IsShowing: false })
            return; // a second tap in the frame that it takes to go

        Hide();
        TryPurchaseGacha(level, onComplete: null);
    }

    private void Show(
        GachaLevel level, Label cost, Label amount, Component_View_DrawnObjectIcon chest, List<Component_View_DrawnObjectIcon> rewards)
    {
        var (name, tier) = (names[(int)level], GetTier(level));
        // Set both ways on each call, so a card that was hidden for one event comes back for
        // another that has this size.
        name.SceneObject.Parent!.Active = tier is not null;
        if (tier is null)
            return;

        (name.Text, cost.Text) = (OfferTexts.NameOf(tier.PrefabName), Digits.Of(tier.Cost));
        // Sizes up to Medium show only the least amount, such as 10+, and those above it the whole
        // range, such as 100-200.
        amount.Text = level <= GachaLevel.Medium
            ? $"{Digits.Of(tier.MinResource)}+"
            : $"{Digits.Of(tier.MinResource)}-{Digits.Of(tier.MaxResource)}";
        DrawnObject.CreateIcon_ForView(tier.PrefabName, chest, anchorToBottomOfBounds: true);
        // The shorter list decides: with 5 icons and 8 items, the first 5 items are shown.
        for (var i = 0; i < Math.Min(rewards.Count, tier.Items.Length); i++)
            rewards[i].ShowIfKnown(tier.Items[i].RewardId);
    }
}
