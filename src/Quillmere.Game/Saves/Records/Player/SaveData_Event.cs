/*
 * Stores one live event's progress, end time, shown popups and reward tiers, as a binary record or
 * a keyed tree. The binary form grows in blocks at its end: Read stops after the last block that
 * the stored format has, and the fields beyond it keep the values they had. New fields must
 * therefore go last in Write, with a higher Format and a check of their own in Read. IsEventOver
 * compares the end time with the timer service's clock through HasPassed, which
 * SaveData_Event_Challenge uses too.
 */
using Quillmere.Services;
using Keys = Quillmere.Saves.SyncData_Event.Keys;

namespace Quillmere.Saves;

/// <summary>How the player fared in one live event. The event manager keeps the record itself and changes it in place.</summary>
public sealed class SaveData_Event : ISyncObject
{
    public const int Format = 3;

    /// <summary>The name of its level.</summary>
    public string m_eventId = "";

    /// <summary>Event currency.</summary>
    public int m_eventProgress;

    public bool m_hasUserStartedEvent;

    /// <summary>A file time in UTC.</summary>
    public long m_timeOfLastFreeGacha;

    /// <summary>Seconds since 1970.</summary>
    public long m_timeOfEventEnd;

    public bool m_hasTeaserBeenShown;
    public bool m_hasEventStartedBeenShown;
    public string m_eventName = "";

    // For each tier its reward and the points that it takes.
    public string[]? m_rewardIds;
    /// <summary>
    /// Goes with m_rewardIds by index: entry 2 here is the threshold for entry 2 there, so change
    /// both arrays together.
    /// </summary>
    public int[]? m_rewardProgressThresholds;

    public bool m_hasUserSeenEventUpSellPopup;
    public bool m_hasUserSeenDoubleOffer;
    public string? m_eventAtlasName;
    public string? m_eventIconName;

    public SaveData_Event() { }

    public SaveData_Event(HWBinaryReader r) => Read(r);

    public SaveData_Event(SyncData_Event data) => Import(data);

    public bool IsEventOver() => HasPassed(m_timeOfEventEnd);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_eventId);
        w.Write(m_eventProgress);
        w.Write(m_hasUserStartedEvent);
        // This time and the next have different units: file times count 100 nanoseconds from 1601,
        // the event end counts seconds from 1970. Convert one before comparing them.
        w.Write(m_timeOfLastFreeGacha);
        w.Write(m_timeOfEventEnd);
        w.Write(m_hasTeaserBeenShown);
        w.Write(m_hasEventStartedBeenShown);
        w.Write(m_eventName);
        w.WriteCounted(m_rewardIds, w.Write);
        w.WriteCounted(m_rewardProgressThresholds, w.Write);
        w.Write(m_hasUserSeenEventUpSellPopup);
        w.Write(m_hasUserSeenDoubleOffer);
        // Null names go out as "", so after a save and a load they are empty strings, not null.
        w.Write(m_eventAtlasName ?? "");
        w.Write(m_eventIconName ?? "");
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_Event), Format);
        m_eventId = r.Read<string>();
        m_eventProgress = r.Read<int>();
        m_hasUserStartedEvent = r.Read<bool>();
        m_timeOfLastFreeGacha = r.Read<long>();
        m_timeOfEventEnd = r.Read<long>();
        m_hasTeaserBeenShown = r.Read<bool>();
        m_hasEventStartedBeenShown = r.Read<bool>();
        // Format 1 ends here, which leaves a new record with an empty event name and null reward
        // arrays.
        if (format < 2)
            return;

        m_eventName = r.Read<string>();
        m_rewardIds = [.. r.ReadListOnly<string>()];
        m_rewardProgressThresholds = [.. r.ReadListOnly<int>()];
        m_hasUserSeenEventUpSellPopup = r.Read<bool>();
        m_hasUserSeenDoubleOffer = r.Read<bool>();
        // Format 2 ends here. Both names then stay null on a new record, while Import would give
        // "" for them.
        if (format < 3)
            return;

        m_eventAtlasName = r.Read<string>();
        m_eventIconName = r.Read<string>();
    }

    public HWSyncObject Export() => new SyncData_Event
    {
        [Keys.EventId] = m_eventId,
        [Keys.EventProgress] = m_eventProgress,
        [Keys.HasUserStartedEvent] = m_hasUserStartedEvent,
        [Keys.TimeOfLastFreeGacha] = m_timeOfLastFreeGacha,
        [Keys.TimeOfEventEnd] = m_timeOfEventEnd,
        [Keys.HasTeaserBeenShown] = m_hasTeaserBeenShown,
        [Keys.HasEventStartedBeenShown] = m_hasEventStartedBeenShown,
        [Keys.EventName] = m_eventName,
        [Keys.RewardIds] = HWSyncUtils.SerializeArray(m_rewardIds),
        [Keys.RewardProgressThresholds] = HWSyncUtils.SerializeArray(m_rewardProgressThresholds),
        [Keys.HasUserSeenEventOverPopup] = m_hasUserSeenEventUpSellPopup,
        [Keys.HasUserSeenDoubleOffer] = m_hasUserSeenDoubleOffer,
        [Keys.EventAtlasName] = m_eventAtlasName,
        [Keys.EventIconName] = m_eventIconName,
    };

    public void Import(HWSyncObject syncData)
    {
        m_eventId = syncData.GetString(Keys.EventId) ?? "";
        m_eventProgress = syncData.GetInt(Keys.EventProgress);
        m_hasUserStartedEvent = syncData.GetBool(Keys.HasUserStartedEvent);
        m_timeOfLastFreeGacha = syncData.GetLong(Keys.TimeOfLastFreeGacha);
        m_timeOfEventEnd = syncData.GetLong(Keys.TimeOfEventEnd);
        m_hasTeaserBeenShown = syncData.GetBool(Keys.HasTeaserBeenShown);
        m_hasEventStartedBeenShown = syncData.GetBool(Keys.HasEventStartedBeenShown);
        m_eventName = syncData.GetString(Keys.EventName) ?? "";
        m_rewardIds = HWSyncUtils.TryDeserializeArray<string>(syncData, Keys.RewardIds);
        m_rewardProgressThresholds = HWSyncUtils.TryDeserializeArray<int>(syncData, Keys.RewardProgressThresholds);
        // The key and the field have different names. Export uses the same pair, so change both
        // sides together or the flag will not come back.
        m_hasUserSeenEventUpSellPopup = syncData.GetBool(Keys.HasUserSeenEventOverPopup);
        m_hasUserSeenDoubleOffer = syncData.GetBool(Keys.HasUserSeenDoubleOffer);
        m_eventAtlasName = syncData.GetString(Keys.EventAtlasName) ?? "";
        m_eventIconName = syncData.GetString(Keys.EventIconName) ?? "";
    }

    /// <summary>
    /// The test is strict and counts fractions of a second: for an end of 1000, a clock at 1000.0
    /// gives false and one at 1000.5 gives true. An end of 0, as on a new record, has passed for
    /// any clock after the start of 1970.
    /// </summary>
    internal static bool HasPassed(long unixSeconds) =>
        (HWServices.GetTimerService().UtcNow() - DateTime.UnixEpoch).TotalSeconds > unixSeconds;
}

public sealed class SyncData_Event : HWSyncObject
{
    public enum Keys
    {
        EventId, EventProgress, HasUserStartedEvent, TimeOfLastFreeGacha, TimeOfEventEnd, HasTeaserBeenShown, HasEventStartedBeenShown,
        EventName, RewardIds, RewardProgressThresholds, HasUserSeenEventOverPopup, HasUserSeenDoubleOffer, EventAtlasName, EventIconName,
    }
}
