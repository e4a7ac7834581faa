/*
 * Keeps a player's standing in a leaderboard event, in binary form and as a keyed tree. Read
 * accepts format 1, which lacks the score, while Write puts out format 2. The raw JSON is carried
 * as text and not parsed here. IsEventOver borrows its clock test from SaveData_Event, so both
 * kinds of event end by the same rule.
 */
using Keys = Quillmere.Saves.SyncData_EventChallange.Keys;

namespace Quillmere.Saves;

/// <summary>An event with a leaderboard, as old player files hold it. There are none any more.</summary>
public sealed class SaveData_Event_Challenge : ISyncObject
{
    public const int Format = 2;

    public string m_leaderboardKey = "";
    public bool m_hasPlayerEnteredEvent;

    /// <summary>Seconds since 1970.</summary>
    public long m_timeOfEventEnd;

    public bool m_hasPlayerReceivedFinalReward;
    public string m_rawJson = "";
    /// <summary>
    /// Starts at -1, not 0, so a record without a stored score differs from one with a score of 0.
    /// </summary>
    public int m_cumulativeScore = -1;

    public SaveData_Event_Challenge() { }

    public SaveData_Event_Challenge(HWBinaryReader r) => Read(r);

    public SaveData_Event_Challenge(SyncData_EventChallange data) => Import(data);

    public bool IsEventOver() => SaveData_Event.HasPassed(m_timeOfEventEnd);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_leaderboardKey);
        w.Write(m_hasPlayerEnteredEvent);
        w.Write(m_timeOfEventEnd);
        w.Write(m_hasPlayerReceivedFinalReward);
        w.Write(m_rawJson);
        // Stays last, so that the fields before it lie the same way in formats 1 and 2.
        w.Write(m_cumulativeScore);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_Event_Challenge), Format);
        m_leaderboardKey = r.Read<string>();
        m_hasPlayerEnteredEvent = r.Read<bool>();
        m_timeOfEventEnd = r.Read<long>();
        m_hasPlayerReceivedFinalReward = r.Read<bool>();
        m_rawJson = r.Read<string>();
        // A format 1 record ends after the JSON, and reading on would take bytes that belong to
        // whatever follows. The score then stays -1 on a new record.
        if (format >= 2)
            m_cumulativeScore = r.Read<int>();
    }

    public HWSyncObject Export() => new SyncData_EventChallange
    {
        [Keys.LeaderboardKey] = m_leaderboardKey,
        [Keys.HasPlayerEnteredEvent] = m_hasPlayerEnteredEvent,
        [Keys.TimeOfEventEnd] = m_timeOfEventEnd,
        [Keys.HasPlayerReceivedFinalReward] = m_hasPlayerReceivedFinalReward,
        [Keys.RawJson] = m_rawJson,
        [Keys.CumulativeScore] = m_cumulativeScore,
    };

    public void Import(HWSyncObject syncData)
    {
        // Null strings become "" here and for the JSON below, so the record keeps to its non-null
        // fields when it is written later.
        m_leaderboardKey = syncData.GetString(Keys.LeaderboardKey) ?? "";
        m_hasPlayerEnteredEvent = syncData.GetBool(Keys.HasPlayerEnteredEvent);
        m_timeOfEventEnd = syncData.GetLong(Keys.TimeOfEventEnd);
        m_hasPlayerReceivedFinalReward = syncData.GetBool(Keys.HasPlayerReceivedFinalReward);
        m_rawJson = syncData.GetString(Keys.RawJson) ?? "";
        m_cumulativeScore = syncData.GetInt(Keys.CumulativeScore);
    }
}

public sealed class SyncData_EventChallange : HWSyncObject
{
    public enum Keys { LeaderboardKey, HasPlayerEnteredEvent, TimeOfEventEnd, HasPlayerReceivedFinalReward, RawJson, CumulativeScore }
}
