/*
 * Keeps a player's results for one level, apart from the level's own state. Write puts down the
 * current format only, whereas Read understands four: it skips a part that formats 1 and 2 still
 * have and takes the later counters only where they exist. Export and Import move the same eight
 * values by key, without regard to formats.
 */
using Keys = Quillmere.Saves.SyncData_LevelStats.Keys;

namespace Quillmere.Saves;

/// <summary>How the player has fared in a level; 36 bytes in a file of its own.</summary>
public sealed class SaveData_LevelStats : IBinarySerialization, ISyncObject
{
    /// <summary>
    /// With the eight fields of four bytes each this makes nine values, hence the 36 bytes; a new
    /// field changes that size.
    /// </summary>
    public const int Format = 4;

    public int m_timesWon;
    public int m_timesLost;
    public int m_maxStarsAchieved;
    public int m_highScore;
    public float m_bestTime;
    public int m_timesWonSinceLastReward;
    public int m_numProgressRewardsCollected;
    public int m_timesExitedWithoutEnd;

    public SaveData_LevelStats() { }

    public SaveData_LevelStats(HWBinaryReader r) => Read(r);

    public SaveData_LevelStats(SyncData_LevelStats data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_timesWon);
        w.Write(m_timesLost);
        w.Write(m_maxStarsAchieved);
        w.Write(m_highScore);
        w.Write(m_bestTime);
        w.Write(m_timesWonSinceLastReward);
        w.Write(m_numProgressRewardsCollected);
        w.Write(m_timesExitedWithoutEnd);
    }

    /// <summary>Files that do not count the exits stand for one.</summary>
    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_LevelStats), Format);
        // Set before anything is read, and replaced at the end only from format 4 on. It also
        // overrides the field's own default of 0.
        m_timesExitedWithoutEnd = 1;
        m_timesWon = r.Read<int>();
        m_timesLost = r.Read<int>();
        m_maxStarsAchieved = r.Read<int>();
        m_highScore = r.Read<int>();
        m_bestTime = r.Read<float>();
        // The values have to be read although they are dropped, because in format 2 the two reward
        // counters come after them.
        if (format <= 2)
        {
            r.ReadList<string>(); // a part that is gone
            r.Read<int>();
        }

        // Format 1 has no reward counters, so they keep their present values, 0 in a new record.
        // Format 2 reads them after the dropped part, format 3 right after the best time.
        if (format >= 2)
        {
            m_timesWonSinceLastReward = r.Read<int>();
            m_numProgressRewardsCollected = r.Read<int>();
        }

        if (format >= 4)
            m_timesExitedWithoutEnd = r.Read<int>();
    }

    public HWSyncObject Export() => new SyncData_LevelStats
    {
        [Keys.TimesWon] = m_timesWon,
        [Keys.TimesLost] = m_timesLost,
        [Keys.MaxStarsAchieved] = m_maxStarsAchieved,
        [Keys.HighScore] = m_highScore,
        [Keys.BestTime] = m_bestTime,
        [Keys.TimesWonSinceLastReward] = m_timesWonSinceLastReward,
        [Keys.NumProgressRewardsCollected] = m_numProgressRewardsCollected,
        [Keys.TimesExitedWithoutEnd] = m_timesExitedWithoutEnd,
    };

    public void Import(HWSyncObject syncData)
    {
        m_timesWon = syncData.GetInt(Keys.TimesWon);
        m_timesLost = syncData.GetInt(Keys.TimesLost);
        m_maxStarsAchieved = syncData.GetInt(Keys.MaxStarsAchieved);
        m_highScore = syncData.GetInt(Keys.HighScore);
        m_bestTime = syncData.GetFloat(Keys.BestTime);
        m_timesWonSinceLastReward = syncData.GetInt(Keys.TimesWonSinceLastReward);
        m_numProgressRewardsCollected = syncData.GetInt(Keys.NumProgressRewardsCollected);
        m_timesExitedWithoutEnd = syncData.GetInt(Keys.TimesExitedWithoutEnd);
    }
}

public sealed class SyncData_LevelStats : HWSyncObject
{
    /// <summary>
    /// The members count from 0 to 7 in the order in which Write puts down the fields, though only
    /// the keys link Export and Import.
    /// </summary>
    public enum Keys
    {
        TimesWon,
        TimesLost,
        MaxStarsAchieved,
        HighScore,
        BestTime,
        TimesWonSinceLastReward,
        NumProgressRewardsCollected,
        TimesExitedWithoutEnd,
    }
}
