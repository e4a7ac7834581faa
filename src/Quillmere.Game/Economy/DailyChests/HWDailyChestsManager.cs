using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>Has a chest for the player every day. No camp has its plinth: there the daily rewards are served instead.</summary>
public static class HWDailyChestsManager
{
    /// <summary>A little less than a day, for who plays at about the same hour.</summary>
    public static readonly TimeSpan dailyChestInterval = TimeSpan.FromHours(23);

    private static State _state = new();

    private static DateTime Now => Clock.Current.UtcNow;

    /// <summary>Long ago in a new game, so that it begins with a chest.</summary>
    private static DateTime LastTaken
    {
        get => (_state.LastTaken = StoredTime.Past(_state.LastTaken ?? Now.AddDays(-5), Now)).Value;
        set => _state.LastTaken = value;
    }

    public static int GetTotalChestsCollected() => _state.Received;

    public static bool IsDailyChestUnlocked() => GetTimeUntilDailyChestUnlocked() < TimeSpan.Zero;

    /// <summary>Negative when it has been waiting for the player.</summary>
    public static TimeSpan GetTimeUntilDailyChestUnlocked() => LastTaken - Now + dailyChestInterval;

    /// <summary>Of the time that has passed, despite the name.</summary>
    public static float GetFractionOfTimeLeft() => (float)(1 - GetTimeUntilDailyChestUnlocked() / dailyChestInterval);

    public static string? GetIdOfNextDailyChest() => DailyChestDefinition.GetChestDefinitionAfterDays(_state.Received)?.ChestId;

    /// <summary>The kind of chest that the caller is to make; none while there is none.</summary>
    public static string? TryClaimChest()
    {
        if (!IsDailyChestUnlocked() || GetIdOfNextDailyChest() is not { } chest)
            return null;

        ResetDailyChestTimer();
        return chest;
    }

    public static void ResetDailyChestTimer()
    {
        LastTaken = Now;
        _state.Received++;
        HWSaveLoad.SaveSoon();
    }

    /// <summary>For developers.</summary>
    public static void FastForwardToNextChest() => LastTaken = Now - dailyChestInterval;

    public static void OnSave(SaveData_PlayerData data) =>
        (data.timeOfLastDailyChest, data.totalDailyChestsReceived) = (LastTaken.ToFileTimeUtc(), _state.Received);

    /// <summary>A time that is none counts as long ago.</summary>
    public static void OnLoad(SaveData_PlayerData data) => _state = new State
    {
        LastTaken = StoredTime.FromFileTime(data.timeOfLastDailyChest),
        Received = data.totalDailyChestsReceived,
    };

    internal static void Reset() => _state = new();

    private sealed class State
    {
        public DateTime? LastTaken;
        public int Received;
    }
}
