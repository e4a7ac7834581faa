using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Progress;

// The points of the live event (its currency), and the prizes (its rewards), each given as soon as it is reached.
public static partial class HWEventManager
{
    private const float HighlightDepth = 1.5f;

    public static int GetCurrentEventCurrency() => GetEventSaveDataForCurrentEvent()?.m_eventProgress ?? 0;

    public static HWEventProgress? GetPlayerEventLevel() => eventDefinition?.GetEventProgress(GetCurrentEventCurrency());

    public static void OnGameAction(GameActionTypeID action, DrawnObject target)
    {
        if (eventDefinition?.GetActionReward() is not { } reward || reward.Action != action || !HasServerTime
            || !IsPlayerInEventLevelAndEventIsPlayable(DrawnObject.CurrentLevel?.ID))
            return;

        var value = reward.ValueOf(target.Definition);
        if (value == 0)
            return;

        var (before, place) = (GetCurrentEventCurrency(), target.DrawnObjectPosition);
        RecieveEventCurrency(value, place.X, place.Y);
        FloatingText.CreateEventCurrencyAtLocation(place, value)?.AddCompleteCallback(() => ShowIncrease(before, before + value));
    }

    /// <summary>Gives event currency and the rewards that it brings; a completed event takes no more.</summary>
    /// <param name="amount">How much.</param>
    /// <param name="x">Where in the camp rewards appear. Anywhere else they wait to be taken home.</param>
    /// <param name="y">The same.</param>
    /// <returns>The rewards.</returns>
    public static List<MatchObjectDefinition> RecieveEventCurrency(int amount, float x, float y)
    {
        if (eventDefinition is not { } held || GetEventSaveData(held) is not { } record
            || held.GetEventProgress(record.m_eventProgress) is not { level: var before } || before == held.GetMaxLevel())
            return [];

        record.m_eventProgress = (int)Math.Min((long)record.m_eventProgress + amount, int.MaxValue);
        var reached = held.GetEventProgress(record.m_eventProgress)!.level;
        if (reached > before)
            return GiveTiers(held, before, reached, new Vector2(x, y));

        HWSaveLoad.SaveSoon(within: 1); // points come with every tap and merge
        PlayMeterGainedProgressAudio();
        return [];
    }

    public static void PlayMeterGainedProgressAudio()
    {
        var sounds = AudioManager.Instance;
        if (GetEventId() == Globals.k_homeLevelID)
            sounds.Play(sounds.SFX_Bundle_ModularPointsBanked, BundlePlayTypeID.Random);
        else
            sounds.Play(sounds.SFX_Moon_GaugeUp);
    }

    /// <summary>Lets the bar, where there is one, run from one total to the other.</summary>
    public static void ShowIncrease(int before, int after)
    {
        if (Component_View_EventBar.Exists && eventDefinition is { } held)
            Component_View_EventBar.Instance.AnimateIncrease(held.GetEventProgress(before), held.GetEventProgress(after), held.rewardTiers);
    }

    /// <param name="progress">None for the player's own.</param>
    public static void RefreshEventUI(HWEventProgress? progress = null)
    {
        if ((progress ?? GetPlayerEventLevel()) is { } shown && Component_View_EventBar.Exists)
            Component_View_EventBar.Instance.JumpTo(shown);
    }

    /// <summary>Marks the rewards that have arrived on the board. One that was merged or sold meanwhile needs no mark.</summary>
    public static void HighlightReceivedRewards()
    {
        var waiting = _state.RequiresHighlight;
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            if (PrefabDB.GetPrefab(PrefabDB.kPrefabName_Particles_ShopBuyImpact) is not { } sparks)
            {
                ErrorSink.Report("Failed to highlight an in-camp event reward");
                break;
            }

            waiting[i].OrNone()?.AttachParticles(sparks, HighlightDepth);
        }

        waiting.Clear();
    }

    private static List<MatchObjectDefinition> GiveTiers(HWEventDefinition held, int from, int until, Vector2 place)
    {
        var given = new List<MatchObjectDefinition>();
        for (var index = from; index < until; index++)
        {
            if (held.GetRewardTierAtIndex(index) is not { } tier)
                CrashReporter.RecordCustomException("NullEventRewardTier", $"Event reward tier at index {index} is null!");
            else if (MatchObjectDefinition.Definitions.TryGetValue(tier.rewardId, out var kind))
                given.Add(Give(kind, place));
        }

        SavePlayer();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Moon_RewardObtained);
        return given;
    }

    private static MatchObjectDefinition Give(MatchObjectDefinition kind, Vector2 place)
    {
        if (!Game.InAHomeArea)
            SaveLoad.AddItemToSavedBringHomeRewards(kind.PrefabName);
        else if (DrawnObject.CreateAtPointAndSwoopToFreeCell(kind.PrefabName, place) is { } reward)
            _state.RequiresHighlight.Add(reward);
        return kind;
    }
}
