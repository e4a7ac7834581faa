using System.Linq;
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Features.CampAndChill;
using Quillmere.Features.EventEndOffer;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Features.SpinDoubleReward;

/// <summary>Has the last word after an event or a picnic: a spin for who won every prize, the missed prize for all others.</summary>
public sealed class SpinDoubleRewardManager
{
    internal const string LastEvent = "LastEvent";
    internal const string LastCampAndChill = "LastCampAndChill";
    internal const string OwedKey = "SpinRewardsOwed";

    private readonly SpinDoubleRewardData? _eventData = FeatureData.Load<SpinDoubleRewardData>(SpinDoubleRewardData.OfEvent);
    private readonly SpinDoubleRewardData? _picnicData = FeatureData.Load<SpinDoubleRewardData>(SpinDoubleRewardData.OfCampAndChill);

    public static void GetRewards(string rewardPrefabName) => FeatureRewards.Drop(rewardPrefabName, 1, from: Vector3.Zero);

    /// <summary>Keeps a paid draw, in place of the one before, so that it is collected even if the game ends first.</summary>
    public static void Owe(IEnumerable<string> rewards)
    {
        Preferences.Current.SetText(OwedKey, string.Join(',', rewards));
        Preferences.Current.Save();
    }

    public static void CollectOwed()
    {
        if (Preferences.Current.GetText(OwedKey) is not { Length: > 0 } owed)
            return;

        owed.Split(',').Where(static name => FeatureTexts.KindOf(name) is not null).ToList().ForEach(GetRewards);
        Owe([]);
    }

    /// <summary>The player has come to the camp. What they missed at the picnic is on offer at each visit until the next one.</summary>
    public void InitForNewLevel()
    {
        Preferences.Current.SetText(LastCampAndChill, "");
        if (InLevel_UIEventHandler.Exists)
            InLevel_UIEventHandler.Instance.StartRoutine(CheckWhenCounted());
    }

    /// <param name="key">Remembers for whom the last word was said.</param>
    /// <param name="id">Of the event or the picnic.</param>
    /// <param name="rewards">Its ladder.</param>
    /// <param name="spin">The prices of its spins.</param>
    /// <param name="missed">The step that the player was at; none after the last.</param>
    private static void OfferOnce(
        string key, string id, List<string> rewards, SpinDoubleRewardData? spin, (int Step, int Points, int Needed)? missed)
    {
        var type = missed is null ? PopupType.SpinDoubleReward : PopupType.EventEndOffer;
        if (Preferences.Current.GetText(key) == id || rewards.Count == 0 || UIController.Current is null)
            return;

        Preferences.Current.SetText(key, id);
        Preferences.Current.SaveSoon();
        if (missed is var (step, points, needed))
            FeaturePopup.Show<EventEndOfferPopup>(type)?.Initialize(rewards, step, points, needed);
        else if (spin is not null)
            FeaturePopup.Show<SpinDoubleRewardPopup>(type)?.Initialize(rewards, spin);
    }

    private IEnumerator<Wait> CheckWhenCounted()
    {
        yield return Wait.Routine(CampArrival.WaitUntilCounted());
        CollectOwed();
        Attention.WhenFree(SetCampAndChillEventDoubleReward);
        while (HWEventManager.IsEventLoadInProgress) // the server may answer only now, or never
            yield return Wait.NextFrame;
        Attention.WhenFree(SetEventDoubleReward);
    }

    private void SetCampAndChillEventDoubleReward()
    {
        var picnic = CampAndChillManager.Instance;
        if (!picnic.IsCampAndChillExpire())
            return;

        var (data, record) = (picnic.CampAndChillData!, picnic.PlayerData);
        OfferOnce(LastCampAndChill, data.CampAndChillID, data.Steps.ConvertAll(static step => step.RewardPrefabName), _picnicData,
            picnic.IsCampAndChillExpireAndComplete() ? null : (record.Step, record.Points, data.GetStep(record.Step).PointsAmount));
    }

    private void SetEventDoubleReward()
    {
        if (!HWEventManager.DoesCurrentEventExistAndFinished() || HWEventManager.GetPlayerEventLevel() is not { } progress)
            return;

        OfferOnce(LastEvent, HWEventManager.GetEventId(), HWEventManager.GetEventRewards(), _eventData,
            HWEventManager.DoesCurrentEventExistAndFinishedAndComplete()
                ? null
                : (progress.level, progress.progressInCurrentTier, progress.pointsInCurrentTier));
    }
}
