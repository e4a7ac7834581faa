/*
 * Fills one slot of the offer popup with a reward's picture, level, amount and destination.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Features.EventOffer;

/// <summary>One thing of the offer, and where the player will find it.</summary>
public sealed class UIEventOfferItem : Component
{
    public ThingCard item = null!;
    public Label itemCountLabel = null!;
    public SceneObject goToCamp = null!;
    public SceneObject goToEventLevel = null!;

    /// <summary>
    /// A kind without a definition counts as level 1. The amount shows only from 2 up, and a type
    /// other than Camp, None included, points to the event's level.
    /// </summary>
    public void Initialize(Reward reward)
    {
        item.Show(reward.PrefabName);
        item.thingLevel!.Text = ScriptLocalization.Format("EventOffer/Level", FeatureTexts.KindOf(reward.PrefabName)?.ItemLevel ?? 1);
        (itemCountLabel.SceneObject.Active, itemCountLabel.Text) = (reward.Amount > 1, "X" + Digits.Of(reward.Amount));
        (goToCamp.Active, goToEventLevel.Active) = (reward.Type == RewardType.Camp, reward.Type != RewardType.Camp);
    }
}
