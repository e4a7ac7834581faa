/*
 * Runs the season: loads its data and the player's record, turns points into finished steps, and
 * pays their rewards. IncreasePoints counts finished steps in Step and in UnpaidSteps, and
 * OpenCampAndChillReward later pays the unpaid ones from the oldest on. A new season is noticed by
 * its ID, and OpenPreviewPanel clears the old record and stores the new ID. Each change to the
 * record is followed by SaveData. Without season data the feature counts as locked and complete,
 * which keeps most methods away from Data.
 */
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.CampAndChill;

/// <summary>Some weeks in which taps in the camp bring points, and points bring rewards.</summary>
public sealed partial class CampAndChillManager : IPowerLocked
{
    private const string Key = nameof(PlayerCampAndChillData);

    private static CampAndChillManager? _instance;

    private readonly DataService_PlayerPrefs<PlayerCampAndChillData> _dataService = new();

    private CampAndChillManager()
    {
        // The property initializers have run by now, so CampAndChillData is already there for
        // IsNewSeason.
        PlayerData = _dataService.Load(Key);
        if (IsNewSeason)
            PlayerData.Reset();
        // The saved step can lie beyond a ladder that has become shorter: step 10 of 8 becomes 8.
        // The unpaid count is dropped with it, since it may point to steps that no longer exist.
        if (CampAndChillData is { } data && PlayerData.Step > data.Steps.Count)
            (PlayerData.Step, PlayerData.UnpaidSteps) = (data.Steps.Count, 0);
    }

    public static CampAndChillManager Instance => _instance ??= new CampAndChillManager();

    public PlayerCampAndChillData PlayerData { get; }

    /// <summary>
    /// A season with an empty ladder is treated as none, so wherever Data exists, GetStep and
    /// Steps[^1] have a step to return.
    /// </summary>
    public CampAndChillData? CampAndChillData { get; } =
        FeatureData.Load<CampAndChillData>(nameof(CampAndChillData)) is { Steps.Count: > 0 } data ? data : null;

    /// <summary>The first step whose reward hasn't been given.</summary>
    public int FirstUnpaidStep => PlayerData.Step - PlayerData.UnpaidSteps;

    bool IPowerLocked.IsUnlocked => !IsCampAndChillLock();

    private static DateTime Now => Clock.Current.LocalNow;

    /// <summary>
    /// Only for use after a check that there is a season; otherwise it is null despite its type.
    /// </summary>
    private CampAndChillData Data => CampAndChillData!;

    /// <summary>
    /// False outside the season's days, so after the end the old record stays and its unpaid steps
    /// can still be claimed.
    /// </summary>
    private bool IsNewSeason => IsCampAndChillReady() && PlayerData.CampAndChillId != Data.CampAndChillID;

    public bool HasCampAndChill() => CampAndChillData is not null;

    /// <summary>Today is one of its days.</summary>
    public bool IsCampAndChillReady() => HasCampAndChill() && Now >= Data.StartDate && Now < Data.EndDate;

    /// <summary>
    /// No season counts as locked, so callers that test the lock first may use Data afterwards.
    /// </summary>
    public bool IsCampAndChillLock() => !HasCampAndChill() || DrawnObject.GetCampDragonPower() < Data.DragonPowerToUnlock;

    /// <summary>
    /// A player who never had enough dragon power doesn't see the season as expired, only as
    /// locked.
    /// </summary>
    public bool IsCampAndChillExpire() => !IsCampAndChillLock() && Now >= Data.StartDate && Now >= Data.EndDate;

    /// <summary>
    /// Step counts finished steps, so it equals the number of steps at the end. No season counts as
    /// complete, which stops the loop in IncreasePoints before it touches Data.
    /// </summary>
    public bool IsCampAndChillComplete() => !HasCampAndChill() || PlayerData.Step >= Data.Steps.Count;

    public bool IsCampAndChillExpireAndComplete() => IsCampAndChillExpire() && IsCampAndChillComplete();

    /// <summary>The player is in the camp, on one of its days, with dragon power enough.</summary>
    public bool IsOn() => Game.InAHomeArea && IsCampAndChillReady() && !IsCampAndChillLock();

    public string GetProgressbarText() => PowerMeter.Text(CampAndChillData?.DragonPowerToUnlock);

    public float GetProgressbarValue() => PowerMeter.Value(CampAndChillData?.DragonPowerToUnlock);

    /// <summary>Gives what the feature lists for that kind of thing.</summary>
    public void CheckItemForPoints(DrawnObject item)
    {
        if (HasCampAndChill() && Data.CampAndChillItemPoints.TryGetValue(item.Definition.PrefabName, out var points))
            IncreasePoints(item, points);
    }

    public void IncreasePoints(DrawnObject item, int points)
    {
        // Outside the camp, the season or the needed power, the tap shows nothing and earns
        // nothing.
        if (IsCampAndChillComplete() || !IsOn())
            return;

        IncreasePoints(points);
        Flasher.FlashWhite(item);
        FloatingText.CreateBonusPointsText("+" + Digits.Of(points), points, FloatingTextManager.Instance.PointsAmountPrefabs[1],
            item.SceneObject.Position, item.Definition.ItemLevel);
    }

    /// <summary>What a step leaves over goes into the next. After the last one the bar stays full.</summary>
    public void IncreasePoints(int points)
    {
        if (IsNewSeason)
            OpenPreviewPanel(); // what came before it would be lost with the old record
        // Read only after a new season has cleared the record. The long keeps a large gain from
        // overflowing.
        var total = (long)PlayerData.Points + points;
        // One gain can finish several steps: 80 points plus 150, with steps of 100 and 120, leave
        // 10 points and two more unpaid steps.
        while (!IsCampAndChillComplete() && total >= Data.GetStep(PlayerData.Step).PointsAmount)
        {
            total -= Data.GetStep(PlayerData.Step++).PointsAmount;
            PlayerData.UnpaidSteps++;
        }

        // At the end the points are set to the price of the last step, which shows as a full bar;
        // what was left over is gone.
        PlayerData.Points = IsCampAndChillComplete() ? CampAndChillData?.Steps[^1].PointsAmount ?? 0 : (int)total;
        SaveData();
    }

    /// <summary>Pays a finished step, once and in its turn.</summary>
    public void OpenCampAndChillReward(int step)
    {
        // With Step at 5 and UnpaidSteps at 2, steps 3 and 4 are owed and only 3 is accepted now.
        // A second call for 3 is turned away, because paying it moves FirstUnpaidStep to 4.
        if (PlayerData.UnpaidSteps == 0 || step != FirstUnpaidStep || !HasCampAndChill())
            return;

        // Counted down and saved before the reward drops, so a break in between can't lead to
        // paying it twice.
        PlayerData.UnpaidSteps--;
        SaveData();
        FeaturePopup.Show<ShowRewardItemPopup>(PopupType.ShowRewardItem)?.Initialize(Data.GetStep(step).RewardPrefabName);
        GetCampAndChillRewards(Data.GetStep(step));
    }

    public static void GetCampAndChillRewards(CampAndChillStep step) => FeatureRewards.Drop(step.RewardPrefabName, 1);

    /// <summary>Begins a season that the player hasn't seen yet.</summary>
    public void OpenPreviewPanel()
    {
        if (!HasCampAndChill())
            return;

        if (IsNewSeason)
        {
            // Clears the old points and steps before the new ID is stored below; once the ID
            // matches, IsNewSeason is false and the old record would be kept.
            PlayerData.Reset();
            FeaturePopup.Show<CampAndChillPreviewPopup>(PopupType.CampAndChillPreview)?.Initialize(Data.EndDate);
        }

        PlayerData.CampAndChillId = Data.CampAndChillID;
        SaveData();
    }

    public void OpenCampAndChill()
    {
        // The lock goes first because it also covers a missing season, for which the popup shows
        // the usual power of 250.
        if (IsCampAndChillLock())
            FeaturePopup.Show<LockCampAndChillPopup>(PopupType.CampAndChillLock)
                ?.Initialize(CampAndChillData?.DragonPowerToUnlock ?? CampAndChillData.UsualDragonPower);
        else if (IsCampAndChillReady())
            OpenCampAndChillRewards();
        else
            FeaturePopup.Show<NoCampAndChillPopup>(PopupType.NoCampAndChill);
    }

    public void OpenCampAndChillRewards() =>
        FeaturePopup.Show<CampAndChillRewardsPopup>(PopupType.CampAndChillRewards)?.Initialize(Data, PlayerData);

    public void SaveData() => _dataService.Save(Key, PlayerData);

    /// <summary>
    /// The next use of Instance builds the manager again and reads the saved record; changes that
    /// weren't saved are lost.
    /// </summary>
    internal static void Reset() => _instance = null;
}
