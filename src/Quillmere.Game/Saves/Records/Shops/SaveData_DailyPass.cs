/*
 * Stores a daily pass: its gems per day, its day counts and three times. Write and Read use a
 * binary layout whose second format added LastUpdatedTime; Export and Import use named keys and a
 * layout marker that tells UTC times from local ones. Times travel as ticks in both forms. Only
 * Read falls back to a fresh pass when the data cannot be used.
 */
using System.IO;
using Quillmere.Core;
using Quillmere.Devices;
using Keys = Quillmere.Saves.SyncData_DailyPass.Keys;

namespace Quillmere.Saves;

/// <summary>A running pass that pays gems on each day on which they are collected. Its times are in UTC.</summary>
public sealed class SaveData_DailyPass : ISyncObject
{
    /// <summary>
    /// Used twice: as the version at the head of the binary record and as the value of the layout
    /// marker in Export.
    /// </summary>
    public const int Format = 2;

    public int GemsPerDay;
    public int TotalDaysStartedWith;
    public int DaysCollected;
    public int DaysLeftToCollect;
    public DateTime CreationTime;
    public DateTime LastCollectedTime;

    /// <summary>When missed days were last taken off.</summary>
    public DateTime LastUpdatedTime;

    public SaveData_DailyPass() { }

    public SaveData_DailyPass(HWBinaryReader r) => Read(r);

    public SaveData_DailyPass(SyncData_DailyPass data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(GemsPerDay);
        w.Write(TotalDaysStartedWith);
        w.Write(DaysCollected);
        w.Write(DaysLeftToCollect);
        // Ticks are steps of 100 nanoseconds and do not say whether a time is UTC or local. A
        // DateTime rebuilt from them has an unspecified kind, so that these are in UTC is a rule
        // callers must keep.
        w.Write(CreationTime.Ticks);
        w.Write(LastCollectedTime.Ticks);
        w.Write(LastUpdatedTime.Ticks);
    }

    public void Read(HWBinaryReader r)
    {
        try
        {
            var format = r.ReadFormat(nameof(SaveData_DailyPass), Format);
            GemsPerDay = r.Read<int>();
            TotalDaysStartedWith = r.Read<int>();
            DaysCollected = r.Read<int>();
            DaysLeftToCollect = r.Read<int>();
            CreationTime = new DateTime(r.Read<long>());
            LastCollectedTime = new DateTime(r.Read<long>());
            // Format 1 has no such time, so the last collection stands in for it and no further
            // bytes are read.
            LastUpdatedTime = format >= 2 ? new DateTime(r.Read<long>()) : LastCollectedTime;
        }
        catch (Exception exception) when (exception is EndOfStreamException or ArgumentOutOfRangeException)
        {
            ErrorSink.Record(exception, "Failed to load Daily Pass data. Filling with defaults.");
            (GemsPerDay, TotalDaysStartedWith, DaysCollected, DaysLeftToCollect) = (25, 30, 0, 30);
            // Together with the line above, this resets all seven fields, including those already
            // read. The result is a pass of 30 days at 25 gems that starts now, with nothing
            // collected.
            CreationTime = LastCollectedTime = LastUpdatedTime = HWDate.UtcNow();
        }
    }

    public HWSyncObject Export() => new SyncData_DailyPass
    {
        [HWSyncObject.LayoutKey] = Format,
        [Keys.GemsPerDay] = GemsPerDay,
        [Keys.TotalDaysStartedWith] = TotalDaysStartedWith,
        [Keys.DaysCollected] = DaysCollected,
        [Keys.DaysLeftToCollect] = DaysLeftToCollect,
        [Keys.CreationTime] = CreationTime.Ticks,
        [Keys.LastCollectedTime] = LastCollectedTime.Ticks,
        [Keys.LastUpdatedTime] = LastUpdatedTime.Ticks,
    };

    public void Import(HWSyncObject syncData)
    {
        GemsPerDay = syncData.GetInt(Keys.GemsPerDay);
        TotalDaysStartedWith = syncData.GetInt(Keys.TotalDaysStartedWith);
        DaysCollected = syncData.GetInt(Keys.DaysCollected);
        DaysLeftToCollect = syncData.GetInt(Keys.DaysLeftToCollect);
        CreationTime = TimeOf(Keys.CreationTime);
        LastCollectedTime = TimeOf(Keys.LastCollectedTime);
        LastUpdatedTime = TimeOf(Keys.LastUpdatedTime);

        // Older trees have the times on the player's wall clock.
        DateTime TimeOf(Keys key)
        {
            var time = new DateTime(syncData.GetLong(key));
            // Only the presence of the marker counts, not its number. For a player two hours ahead
            // of UTC, an unmarked 14:00 becomes 12:00, while a marked 14:00 stays as it is.
            return syncData.ContainsKey(HWSyncObject.LayoutKey) ? time : HWSyncUtils.LocalToUtc(time);
        }
    }
}

public sealed class SyncData_DailyPass : HWSyncObject
{
    public enum Keys
    {
        GemsPerDay, TotalDaysStartedWith, DaysCollected, DaysLeftToCollect, CreationTime, LastCollectedTime, LastUpdatedTime,
    }
}
