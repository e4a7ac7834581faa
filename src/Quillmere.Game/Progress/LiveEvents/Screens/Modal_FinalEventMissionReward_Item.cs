/*
 * Fills one reward line from an HWEventRewardItem. SetItem first picks the picture and texts,
 * through ShowEventCurrency for the event's own currency or ShowThing for the rest, and then sets
 * amount and badges in the same way for both. The two branches use different icon widgets, so each
 * hides the one it does not need.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Features;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Progress;

/// <summary>A line in a list of an event's rewards: what it is, how many, and where it will be found.</summary>
public sealed class Modal_FinalEventMissionReward_Item : Component
{
    private const string SomeCoins = "Category_Coins_Root";
    private const string FirstCoin = PrefabDB.kPrefabName_Currency_Emblems;

    public Component_View_DrawnObjectIcon DrawnObjectIcon = null!;
    public Image SpriteIcon = null!;
    public SceneObject LevelContainer = null!;
    public Label Level = null!;
    public Label ItemName = null!;
    public Label ItemAmount = null!;
    public SceneObject UniqueBadge = null!;
    public SceneObject DoubleBadge = null!;
    public SceneObject CampBadge = null!;
    public SceneObject EventLevelBadge = null!;

    public void SetItem(HWEventRewardItem reward)
    {
        if (reward.IsEventCurrency)
            ShowEventCurrency();
        else
            ShowThing(reward);

        (LevelContainer.Active, UniqueBadge.Active) = (reward.ShowLevel, reward.IsUnique);
        (ItemAmount.Text, ItemAmount.SceneObject.Active) = ("+" + Digits.Of(reward.Amount), reward.Amount > 1);
        // At most one of these three badges shows: a reward found in both places gets the double
        // badge instead of the two single ones, and one found in neither gets none.
        DoubleBadge.Active = reward is { isInCamp: true, isInEventLevel: true };
        CampBadge.Active = reward is { isInCamp: true, isInEventLevel: false };
        EventLevelBadge.Active = reward is { isInCamp: false, isInEventLevel: true };
    }

    private void ShowEventCurrency()
    {
        // Without an event the icons and the name stay as they were; SetItem still sets the amount
        // and the badges.
        if (HWEventManager.eventDefinition is not { } held)
            return;

        (SpriteIcon.SceneObject.Active, DrawnObjectIcon.SceneObject.Active) = (true, false);
        SpriteIcon.ShowIfKnown(held.GetEventResourceIconSpriteName());
        ItemName.Text = FeatureTexts.KindOf(held.GetEventResourceId())?.ChainName ?? "";
    }

    private void ShowThing(HWEventRewardItem reward)
    {
        SpriteIcon.SceneObject.Active = false;
        // For an unknown kind the method ends here, and the name and level keep their former
        // texts.
        if (DrawnObjectIcon.ShowIfKnown(reward.IsSoftCurrency ? SomeCoins : reward.PrefabName) is not { } kind)
            return;

        // Coins are pictured by a category prefab, so their name comes from the chain of FirstCoin
        // and not from the kind that is shown.
        ItemName.Text = reward.IsSoftCurrency ? FeatureTexts.KindOf(FirstCoin)?.ChainName ?? "" : kind.Name;
        Level.Text = $"({Digits.InReadingOrder(ScriptLocalization.Get("Script/ObjectLevelLabel").Trim(), Digits.Of(kind.VisibleLevel))})";
    }
}
