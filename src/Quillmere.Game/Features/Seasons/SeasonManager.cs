/*
 * Runs the season by joining its definition, which may be missing, with the player's saved record.
 * Game actions reach UpdateActiveQuest, and UpdateQuest counts them and moves on to the next step.
 * Completed steps can then be claimed, which grants a thing or raises a boost. The boost getters
 * give the rest of the game its shares, and changes to the record are saved at once.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Market.Purchasing;
using Quillmere.Progress;

namespace Quillmere.Features.Seasons;

/// <summary>A season of small quests, one after the other. Its pass opens a second track of rewards and three boosts.</summary>
public sealed class SeasonManager : ISeasonManager
{
    /// <summary>The pass in the store.</summary>
    public const string SeasonID = "season";

    private const string Key = nameof(PlayerSeasonData);

    private readonly DataService_PlayerPrefs<PlayerSeasonData> _dataService = new();

    private SeasonManager() => PlayerSeasonData = _dataService.Load(Key);

    /// <summary>
    /// Loads the record on first use. After Forget the next call builds a new manager, so a
    /// reference kept from before would still point to the old record.
    /// </summary>
    public static SeasonManager Instance => Run.Manager ??= new SeasonManager();

    public PlayerSeasonData PlayerSeasonData { get; }

    public Season? CurrentSeason { get; } = FeatureData.Load<Season>(nameof(Season));

    /// <summary>None without a season, and after its last step.</summary>
    public Quest? ActiveQuest => IsSeasonComplete() ? null : CurrentSeason?.GetQuest(Record.ActiveSeasonStep);

    public static IUIController? UiController => UIController.Current;

    /// <summary>None before it was first opened in this scene.</summary>
    public static SeasonRewardsPopup? Popup => UiController?.GetPopup<SeasonRewardsPopup>(PopupType.SeasonRewards);

    private PlayerSeasonData Record => PlayerSeasonData;

    public bool HasSeason() => CurrentSeason is not null;

    /// <summary>
    /// True until Reset has written the season's ID into the record.
    /// </summary>
    public bool IsNewSeason() => CurrentSeason is { } season && season.SeasonID != Record.SeasonID;

    public bool IsSeasonUnlocked() => CurrentSeason is { } season && DrawnObject.GetCampDragonPower() >= season.DragonPowerToUnlock;

    /// <summary>
    /// The end is exclusive: at EndDate itself the season is over. Goes by the local time of the
    /// game's clock.
    /// </summary>
    public bool IsSeasonReady() =>
        CurrentSeason is { } season && Clock.Current.LocalNow is var now && now >= season.StartDate && now < season.EndDate;

    /// <summary>
    /// Without a season the comparison with null gives false, so this alone does not tell that a
    /// season is still running.
    /// </summary>
    public bool IsSeasonComplete() => Record.ActiveSeasonStep >= CurrentSeason?.StepsCount;

    public bool IsSeasonRoyalRewardsActive() => Record.IsRoyalActive && IsSeasonReady();

    public bool IsStepComplete(int step) => step < Record.ActiveSeasonStep;

    public bool IsRewardClaimed(int step, bool isRoyal) => Collected(isRoyal)[step];

    /// <summary>
    /// The order matters: the step is checked against StepsCount, at most 30, before the claimed
    /// flags are read, and those arrays have at least 30 entries. The second track needs the pass,
    /// but neither track needs the season's dates.
    /// </summary>
    public bool CanClaim(int step, bool isRoyal) =>
        IsStepComplete(step) && step < CurrentSeason?.StepsCount && !IsRewardClaimed(step, isRoyal) && (!isRoyal || Record.IsRoyalActive);

    public bool IsRewardWaiting()
    {
        for (var step = 0; step < CurrentSeason?.StepsCount; step++)
            if (CanClaim(step, isRoyal: false) || CanClaim(step, isRoyal: true))
                return true;
        return false;
    }

    /// <summary>The share by which creatures are faster.</summary>
    public float GetSeasonSpeedBooster() => Boost(Record.SpeedBoost);

    /// <summary>The share by which energy comes back sooner.</summary>
    public float GetSeasonChaliceBooster() => Boost(Record.ChaliceBoost);

    /// <summary>The share by which more coins, stone and energy can be stored.</summary>
    public float GetSeasonResourceBooster() => Boost(Record.ResourceCapBoost);

    public string GetQuestSprite() => ActiveQuest is { } quest ? SeasonQuests.SpriteOf(quest) : "";

    public string GetQuestDescription() => ActiveQuest is { } quest ? SeasonQuests.Describe(quest) : "";

    /// <summary>
    /// Counts one action on an object if any of the quest's categories fits. It returns after the
    /// first match, so an object with two fitting categories still counts once. A quest without
    /// categories gets nothing here.
    /// </summary>
    public void UpdateActiveQuest(GameActionTypeID actionType, DrawnObject targetObject)
    {
        if (ActiveQuest is not { } quest || quest.QuestActionTypeID != actionType)
            return;

        foreach (var category in quest.QuestCategoryID)
        {
            if (category != CategoryID.ANY && !targetObject.HasCategory(category))
                continue;

            UpdateQuest(quest, 1);
            return;
        }
    }

    /// <summary>
    /// Has no object to look at, so the quest's categories are not checked.
    /// </summary>
    public void UpdateActiveQuest(GameActionTypeID actionType)
    {
        if (ActiveQuest is { } quest && quest.QuestActionTypeID == actionType)
            UpdateQuest(quest, 1);
    }

    /// <summary>Finishes the active step.</summary>
    public void QuestCheat()
    {
        // Counting the whole amount finishes the step whatever the progress so far.
        if (ActiveQuest is { } quest)
            UpdateQuest(quest, quest.Amount);
    }

    public void ClaimReward(bool isRoyal, int step)
    {
        if (!CanClaim(step, isRoyal))
            return;

        // Granted before the step is marked, so a reward type that throws is not marked as
        // collected. The single save afterwards stores a raised boost and the mark together.
        Grant(isRoyal ? CurrentSeason!.GetStepRoyalReward(step) : CurrentSeason!.GetStepReward(step));
        Collected(isRoyal)[step] = true;
        Save();
        // Only an open rewards popup is redrawn, and without scrolling, so that the player keeps
        // the place.
        if (Popup is { IsActive: true } popup)
            popup.Initialize(this, Record, setPanelPos: false);
    }

    /// <summary>
    /// Needs a season and a valid step. With tiers from portal levels 0, 3 and 6, a portal at level
    /// 2 gets the tier for 3, while at level 1 that tier is two levels off and the result is null.
    /// After the last tier there is no next one, which gives null as well.
    /// </summary>
    public bool TryToGetUpgradedReward(int step, bool isRoyal, out Reward? upgradeReward)
    {
        var tiers = isRoyal ? CurrentSeason!.GetStep(step).RoyalReward : CurrentSeason!.GetStep(step).Reward;
        var next = tiers.ElementAtOrDefault(Season.TierOf(tiers) + 1);
        upgradeReward = next?.PortalLevel == Season.PortalLevel + 1 ? next : null;
        return upgradeReward is not null;
    }

    /// <summary>
    /// Does nothing if the pass is active. In the editor and in development builds it is activated
    /// without the store; otherwise the store calls back with one of two outcomes, and both end in
    /// the season's screen.
    /// </summary>
    public void UnlockRoyalRewards()
    {
        if (Record.IsRoyalActive)
            return;

        if (Edition.IsInEditor || Edition.IsDevelopment)
            ActivateSeasonPass(setPanelPos: false);
        else
            PurchaseManager.instance.BuySeasonPass(SeasonID, () => ActivateSeasonPass(setPanelPos: false), OnPassNotBought);
    }

    /// <summary>Its boosts take the place of those that were gathered before.</summary>
    public void ActivateSeasonPass(bool setPanelPos)
    {
        if (IsNewSeason())
            Reset(); // now, or the season's welcome would take the pass away again
        (Record.IsRoyalActive, Record.SpeedBoost, Record.ChaliceBoost, Record.ResourceCapBoost) = (true, 2, 5, 20);
        Save();
        UiController?.CheckAndClosePopup(PopupType.SeasonPass);
        OpenSeason(setPanelPos);
    }

    public void OpenSeason(bool setPanelPos)
    {
        if (HasSeason())
            FeaturePopup.Show<SeasonRewardsPopup>(PopupType.SeasonRewards)?.Initialize(this, Record, setPanelPos);
    }

    /// <summary>
    /// The rewards popup is closed first; RewardUpgradePopup opens the season again when the player
    /// goes back.
    /// </summary>
    public void OpenUpgradeRewardPopup(Reward reward, Reward upgradeReward)
    {
        UiController?.CheckAndClosePopup(PopupType.SeasonRewards);
        FeaturePopup.Show<RewardUpgradePopup>(PopupType.SeasonRewardUpgrade)?.Initialize(reward, upgradeReward);
    }

    /// <summary>Begins the present season from its first step, without the pass.</summary>
    public void Reset()
    {
        Record.Reset(CurrentSeason?.SeasonID ?? "");
        Save();
    }

    /// <summary>Another game has come in the place of this one, with a record of its own.</summary>
    internal static void Forget() => Run.Reset();

    /// <summary>
    /// Turns percent into a share, 20 into 0.2. Without the pass or outside the season's dates it
    /// is 0, although the record keeps the gathered percent.
    /// </summary>
    private float Boost(int percent) => IsSeasonRoyalRewardsActive() ? percent / 100f : 0;

    private bool[] Collected(bool isRoyal) => isRoyal ? Record.IsRoyalRewardCollected : Record.IsRewardCollected;

    private void UpdateQuest(Quest quest, int count)
    {
        // Of 5 needed, a count of 1 on top of 3 gives 4, and the next one finishes the step.
        // Progress then starts from 0, so a surplus is not carried over.
        if (Record.LastQuestAmount >= quest.Amount - count)
            (Record.ActiveSeasonStep, Record.LastQuestAmount) = (Record.ActiveSeasonStep + 1, 0);
        else
            Record.LastQuestAmount += count;
        Save();
    }

    /// <summary>
    /// Boosts add to what the record has, and its setters cap them: a speed boost of 98 plus 5
    /// becomes 100. Saving is left to ClaimReward.
    /// </summary>
    private void Grant(Reward reward)
    {
        switch (reward.Type)
        {
            case RewardType.None:
                break;
            case RewardType.Item:
                FeatureRewards.Give(reward.PrefabName, reward.Amount);
                break;
            case RewardType.Speed:
                Record.SpeedBoost += reward.Amount;
                break;
            case RewardType.Chalice:
                Record.ChaliceBoost += reward.Amount;
                break;
            case RewardType.ResourceCap:
                Record.ResourceCapBoost += reward.Amount;
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(reward), reward.Type, "No such kind of reward.");
        }
    }

    /// <summary>
    /// Closes the pass popup as a successful purchase does, but reports the failure and leaves the
    /// record untouched.
    /// </summary>
    private void OnPassNotBought()
    {
        UiController?.CheckAndClosePopup(PopupType.SeasonPass);
        Reports.Error("Season Pass bought failed");
        OpenSeason(setPanelPos: false);
    }

    private void Save() => _dataService.Save(Key, Record);

    /// <summary>Holds the instance: here <c>Reset</c> can mean what it means in every other manager.</summary>
    private static class Run
    {
        public static SeasonManager? Manager;

        internal static void Reset() => Manager = null;
    }
}
