/*
 * Goes through the features' settings one by one and reports what breaks their rules. A feature
 * whose data is absent is passed over. Three local functions do the reporting: Require adds a
 * mistake when a condition fails, Terms looks for texts, and Kinds has the check look up
 * templates. Nothing stops at the first mistake, so one run can report several.
 */
using System.Linq;
using Quillmere.Engine.Content;
using Quillmere.Features.CampAndChill;
using Quillmere.Features.DailyRewards;
using Quillmere.Features.EventOffer;
using Quillmere.Features.MagicMerchant;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Features.SetOf3;
using Quillmere.Market;

namespace Quillmere.Features;

/// <summary>For the content check: the rules that the features' data must keep, or play breaks.</summary>
internal static class FeatureCheck
{
    private const int CellsOfTheSpin = 10;

    public static void Check(ContentCheck check)
    {
        if (FeatureData.Load<Season>(nameof(Season)) is { } season)
        {
            // The message spells the number out, so it must be changed together with the constant.
            Require(nameof(Season), season.Steps.Count <= PlayerSeasonData.MostSteps, "A season has at most 30 steps.");
            // A season that ends at the moment it starts fails too.
            Require(nameof(Season), season.StartDate < season.EndDate, "The season ends before it begins.");
            Require(nameof(Season), season.Steps.TrueForAll(static step => step is { Reward.Length: > 0, RoyalReward.Length: > 0 }
                && step.Quest.QuestCategoryID.Length > 0), "Each step needs both rewards and a category.");
            // Only rewards of the type Item are looked up as templates; the names of other types
            // aren't checked.
            Kinds(nameof(Season), season.Steps.SelectMany(static step => step.Reward.Concat(step.RoyalReward))
                .Where(static reward => reward.Type == Seasons.RewardType.Item).Select(static reward => reward.PrefabName));
            // A step asks for one term for each of its categories and one for its action: two
            // categories make three terms.
            Terms(nameof(Season), season.Steps.SelectMany(static step => step.Quest.QuestCategoryID
                .Select(static category => $"Season/Category_{category}").Append($"Season/Quest_{step.Quest.QuestActionTypeID}")));
        }

        if (FeatureData.Load<Portal>(nameof(Portal)) is { } portal)
        {
            // Steps count from 0 here, so a portal of three asks for the quests of 0, 1 and 2. One
            // without steps passes.
            Require(nameof(Portal), Enumerable.Range(0, portal.Steps.Count).All(step => portal.QuestsFor(step).Count() >= 2),
                "Each step needs two quests to draw from.");
            Require(nameof(Portal), portal.PortalQuests.TrueForAll(static quest => quest.Quests.Length is 1 or 2),
                "A quest has one or two parts.");
            Kinds(nameof(Portal), portal.PortalQuests.SelectMany(static quest =>
                quest.Quests.Select(static part => part.QuestPrefabName).Append(quest.Reward.PrefabName)));
            Terms(nameof(Portal), portal.PortalQuests.SelectMany(static quest => quest.Quests)
                .Select(static part => $"Portal/Header_{part.QuestActionTypeID}"));
        }

        // Two assets share this shape. An absent one gives an empty list, and so no lookups.
        foreach (var name in (string[])[nameof(MagicMerchantData), SetOf3Manager.DataName])
            Kinds(name, FeatureData.Load<MagicMerchantData>(name)?.MerchantItems.Select(static item => item.PrefabName) ?? []);

        if (FeatureData.Load<DailyRewardsData>(nameof(DailyRewardsData)) is { } daily)
        {
            var weeks = daily.Cycles.SelectMany(static cycle => cycle.Weeks).ToList();
            // Cycles count from 1: where there are five, 1 to 5 may be drawn, while a least of 0
            // or a most of 6 is reported.
            Require(nameof(DailyRewardsData), daily.MinRandomCycle >= 1 && daily.MaxRandomCycle <= daily.CyclesCount,
                "A cycle may be drawn that there isn't.");
            Require(nameof(DailyRewardsData), weeks.TrueForAll(static week => week.DaysCount == 7), "A week has seven days.");
            Kinds(nameof(DailyRewardsData), weeks.SelectMany(static week => week.Rewards).Select(static reward => reward.Name));
        }

        if (FeatureData.Load<CampAndChillData>(nameof(CampAndChillData)) is { } picnic)
        {
            Require(nameof(CampAndChillData), picnic.Steps.Count >= CellsOfTheSpin, "The spin at its end needs ten steps.");
            Require(nameof(CampAndChillData), picnic.CampAndChillCurrencyPoints.Keys.All(static points => points > 0),
                "A denomination is more than nothing.");
            // The two point tables lie opposite ways: currency points have the name as the value,
            // item points have it as the key. Capsules add both themselves and what they hold.
            Kinds(nameof(CampAndChillData), [
                .. picnic.Steps.Select(static step => step.RewardPrefabName),
                .. picnic.CampAndChillCurrencyPoints.Values, .. picnic.CampAndChillItemPoints.Keys,
                .. picnic.Capsules.SelectMany(static capsule =>
                    capsule.CapsuleRewards.Select(static reward => reward.PrefabName).Append(capsule.CapsulePrefabName)),
            ]);
        }

        if (FeatureData.Load<EventOfferData>(nameof(EventOfferData)) is { } offer)
        {
            // With another ID the offer's button never becomes active.
            Require(nameof(EventOfferData), offer.purchaseEventOfferID == ShopsManager.EventOffer, "The market knows no such offer.");
            // Outside the event the waiting reward is a single record, and a different kind
            // replaces it: two of A and then one of B would leave only the B.
            Require(nameof(EventOfferData), offer.Rewards.Count(static reward => reward.Type == EventOffer.RewardType.Event) <= 1,
                "Only one reward can wait for the event's level.");
            Kinds(nameof(EventOfferData), offer.Rewards.Select(static reward => reward.PrefabName));
        }

        void Require(string asset, bool holds, string mistake)
        {
            if (!holds)
                check.Add(ContentKind.Settings, asset, mistake);
        }

        void Terms(string asset, IEnumerable<string> terms)
        {
            // Steps often share a term; without Distinct a missing one would be reported again for
            // each use.
            foreach (var term in terms.Distinct())
                Require(asset, check.Content.Knows(ContentKind.Texts, term), $"There is no term \"{term}\".");
        }

        void Kinds(string asset, IEnumerable<string> names)
        {
            // Passes the settings file along with the name, so that a mistake can be traced to the
            // asset that names the kind.
            foreach (var name in names.Distinct())
                check.Template(name, check.Content.FileOf(ContentKind.Settings, asset));
        }
    }
}
