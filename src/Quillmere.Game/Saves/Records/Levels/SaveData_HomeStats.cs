/*
 * Holds summary figures of the camp that can be stored and read without the level record itself.
 * Write and Read pass them through a stream in fixed order, where format 2 added the two values
 * about the best home. Export and Import move the same values through a tree by key. The defaults
 * of the fields matter, as they stand in for what an older stream lacks.
 */
using Keys = Quillmere.Saves.SyncData_HomeStats.Keys;

namespace Quillmere.Saves;

/// <summary>The camp in numbers, for whoever asks while it isn't loaded.</summary>
public sealed class SaveData_HomeStats : IBinarySerialization, ISyncObject
{
    /// <summary>
    /// A further value belongs at the end of Write and Read, behind a test of the format, with this
    /// number raised; anywhere else it would shift the values of existing files.
    /// </summary>
    public const int Format = 2;

    public int m_dragonPower;
    public int m_unhealedLand;
    public int m_healedLand;
    public int m_fogTilesLeft;
    public int m_runningScore;

    // The templates of the strongest dragons; empty where there are fewer.
    public string m_bestDragon1 = "";
    public string m_bestDragon2 = "";
    public string m_bestDragon3 = "";

    public int m_starsEarned;

    // Of the best dragon home.
    public int m_homeSleepDiscount = 1;
    /// <summary>
    /// Together with the discount of 1 this is what a record read from format 1 shows, since Read
    /// stops before both.
    /// </summary>
    public string m_bestHomeId = "MonsterHouse_1";

    public SaveData_HomeStats() { }

    public SaveData_HomeStats(HWBinaryReader r) => Read(r);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_dragonPower);
        w.Write(m_unhealedLand);
        w.Write(m_healedLand);
        w.Write(m_fogTilesLeft);
        w.Write(m_runningScore);
        w.Write(m_bestDragon1);
        w.Write(m_bestDragon2);
        w.Write(m_bestDragon3);
        w.Write(m_starsEarned);
        w.Write(m_homeSleepDiscount);
        w.Write(m_bestHomeId);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_HomeStats), Format);
        m_dragonPower = r.Read<int>();
        m_unhealedLand = r.Read<int>();
        m_healedLand = r.Read<int>();
        m_fogTilesLeft = r.Read<int>();
        m_runningScore = r.Read<int>();
        m_bestDragon1 = r.Read<string>();
        m_bestDragon2 = r.Read<string>();
        m_bestDragon3 = r.Read<string>();
        m_starsEarned = r.Read<int>();
        // Format 1 ends with the stars. Returning here keeps the reader at the end of the record
        // and the two home fields at their present values, which are the initial ones when the
        // constructor called Read.
        if (format < 2)
            return;

        m_homeSleepDiscount = r.Read<int>();
        m_bestHomeId = r.Read<string>();
    }

    public HWSyncObject Export() => new SyncData_HomeStats
    {
        [Keys.DragonPower] = m_dragonPower,
        [Keys.UnhealedLand] = m_unhealedLand,
        [Keys.HealedLand] = m_healedLand,
        [Keys.FogTilesLeft] = m_fogTilesLeft,
        [Keys.RunningScore] = m_runningScore,
        [Keys.BestDragon1] = m_bestDragon1,
        [Keys.BestDragon2] = m_bestDragon2,
        [Keys.BestDragon3] = m_bestDragon3,
        [Keys.StarsEarned] = m_starsEarned,
        [Keys.HomeSleepDiscount] = m_homeSleepDiscount,
        [Keys.BestHomeId] = m_bestHomeId,
    };

    /// <summary>
    /// There is no format here, so all fields are overwritten with what the tree gives, the two
    /// home values included.
    /// </summary>
    public void Import(HWSyncObject syncData)
    {
        m_dragonPower = syncData.GetInt(Keys.DragonPower);
        m_unhealedLand = syncData.GetInt(Keys.UnhealedLand);
        m_healedLand = syncData.GetInt(Keys.HealedLand);
        m_fogTilesLeft = syncData.GetInt(Keys.FogTilesLeft);
        m_runningScore = syncData.GetInt(Keys.RunningScore);
        m_bestDragon1 = syncData.GetString(Keys.BestDragon1) ?? "";
        m_bestDragon2 = syncData.GetString(Keys.BestDragon2) ?? "";
        m_bestDragon3 = syncData.GetString(Keys.BestDragon3) ?? "";
        m_starsEarned = syncData.GetInt(Keys.StarsEarned);
        m_homeSleepDiscount = syncData.GetInt(Keys.HomeSleepDiscount);
        // A null id becomes empty here, not the initial "MonsterHouse_1", so the default for old
        // streams does not apply to trees.
        m_bestHomeId = syncData.GetString(Keys.BestHomeId) ?? "";
    }
}

public sealed class SyncData_HomeStats : HWSyncObject
{
    /// <summary>
    /// The implicit numbers run from 0 to 10 in this order; appending at the end leaves the
    /// existing ones alone.
    /// </summary>
    public enum Keys
    {
        DragonPower,
        UnhealedLand,
        HealedLand,
        FogTilesLeft,
        RunningScore,
        BestDragon1,
        BestDragon2,
        BestDragon3,
        StarsEarned,
        HomeSleepDiscount,
        BestHomeId,
    }
}
