/*
 * Saves which dragons sleep and rest in a home, with an optional wake time. In the binary form the
 * ids are raw ulong values behind a count; in the tree they are decimal strings, made by TreeOf
 * and parsed by IdsOf. m_existsSleepAppt tells whether m_sleepTimeAppointment takes part, so the
 * two must be set together before Write or Export.
 */
using System.Globalization;
using Quillmere.Engine;
using Keys = Quillmere.Saves.SyncData_MonsterHome.Keys;

namespace Quillmere.Saves;

/// <summary>Who sleeps and rests in a dragon home, and until when, in a save file.</summary>
public sealed class SaveData_MonsterHome : ISyncObject
{
    public const int Format = 1;

    // Ids of dragons.
    public List<ulong>? m_sleeperGuids;
    public List<ulong>? m_relaxerGuids;

    public bool m_existsSleepAppt;

    /// <summary>When the sleepers wake.</summary>
    public SaveData_TimeStamp? m_sleepTimeAppointment;

    public SaveData_MonsterHome() { }

    public SaveData_MonsterHome(HWBinaryReader r) => Read(r);

    public SaveData_MonsterHome(SyncData_MonsterHome data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        // Sleepers come before relaxers here and in Read. Both are plain id lists, so swapping
        // them on one side would change who sleeps without any error.
        WriteIds(w, m_sleeperGuids);
        WriteIds(w, m_relaxerGuids);
        w.Write(m_existsSleepAppt);
        if (m_existsSleepAppt)
            m_sleepTimeAppointment!.Write(w);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_MonsterHome), Format);
        m_sleeperGuids = r.ReadListOnly<ulong>();
        m_relaxerGuids = r.ReadListOnly<ulong>();
        m_existsSleepAppt = r.Read<bool>();
        if (m_existsSleepAppt)
            m_sleepTimeAppointment = new SaveData_TimeStamp(r);
    }

    public HWSyncObject Export() => new SyncData_MonsterHome
    {
        [Keys.SleeperGuids] = TreeOf(m_sleeperGuids),
        [Keys.RelaxerGuids] = TreeOf(m_relaxerGuids),
        [Keys.SleepTimeAppointment] = m_existsSleepAppt ? m_sleepTimeAppointment!.Export() : null,
    };

    public void Import(HWSyncObject syncData)
    {
        m_sleeperGuids = IdsOf(syncData, Keys.SleeperGuids, "sleeper");
        m_relaxerGuids = IdsOf(syncData, Keys.RelaxerGuids, "relaxer");
        // The tree has no flag of its own: the presence of the key sets it, and the stamp is built
        // only then.
        m_existsSleepAppt = syncData.ContainsKey(Keys.SleepTimeAppointment);
        m_sleepTimeAppointment = m_existsSleepAppt
            ? new SaveData_TimeStamp(syncData.GetSyncObject<SyncData_TimeStamp>(Keys.SleepTimeAppointment))
            : null;
    }

    private static void WriteIds(HWBinaryWriter w, List<ulong>? ids)
    {
        // A null list is saved as count 0. The count must come first, because Read takes it from
        // there to know how many ids follow.
        w.Write(ids?.Count ?? 0);
        foreach (var id in ids ?? [])
            w.Write(id);
    }

    /// <summary>
    /// Invariant culture here and in IdsOf keeps the text independent of the player's locale.
    /// </summary>
    private static HWSyncObject TreeOf(List<ulong>? ids) =>
        HWSyncUtils.SerializeList(ids?.ConvertAll(static id => id.ToString(CultureInfo.InvariantCulture)));

    private static List<ulong> IdsOf(HWSyncObject syncData, Keys key, string who)
    {
        var ids = new List<ulong>();
        foreach (var text in HWSyncUtils.TryDeserializeList<string>(syncData, key))
        {
            // A text that is no ulong is reported and skipped, and the rest still load: "42", "x",
            // "7" gives 42 and 7, in that order. "-1" fails as well, because ulong has no negative
            // values.
            if (ulong.TryParse(text, CultureInfo.InvariantCulture, out var id))
                ids.Add(id);
            else
                Reports.Error($"Failed to import {who} guid: {text}");
        }

        return ids;
    }
}

public sealed class SyncData_MonsterHome : HWSyncObject
{
    public enum Keys { SleeperGuids, RelaxerGuids, SleepTimeAppointment }
}
