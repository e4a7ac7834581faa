/*
 * Carries four amounts and their four caps through a sync tree, in which Export and Import find
 * each value by the text of its key. The binary side is empty: Write puts out nothing and Read
 * takes nothing, so a wallet made from a reader has zero in every field.
 */
using Keys = Quillmere.Saves.SyncData_Wallet.Keys;

namespace Quillmere.Saves;

/// <summary>Amounts and caps alone, as a tree whose values go by name. In files the player record has them.</summary>
public sealed class SaveData_Wallet : IBinarySerialization, ISyncObject
{
    public int m_emblems;
    public int m_premium;
    public int m_stone;
    public int m_energy;
    public int m_cap_emblems;
    public int m_cap_stone;
    public int m_cap_premium;
    public int m_cap_energy;

    public SaveData_Wallet() { }

    public SaveData_Wallet(HWBinaryReader r) => Read(r);

    public SaveData_Wallet(SyncData_Wallet data) => Import(data);

    /// <summary>
    /// Writes no bytes, and Read consumes none. The two have to stay matched, or whatever follows
    /// in the stream would be read from the wrong place.
    /// </summary>
    public void Write(HWBinaryWriter w) { }

    public void Read(HWBinaryReader r) { }

    /// <summary>
    /// The keys are strings made with nameof, not enum values as in the other shop records, so
    /// Import has to ask with nameof as well.
    /// </summary>
    public HWSyncObject Export() => new SyncData_Wallet
    {
        [nameof(Keys.emblems)] = m_emblems,
        [nameof(Keys.premium)] = m_premium,
        [nameof(Keys.stone)] = m_stone,
        [nameof(Keys.energy)] = m_energy,
        [nameof(Keys.cap_emblems)] = m_cap_emblems,
        [nameof(Keys.cap_stone)] = m_cap_stone,
        [nameof(Keys.cap_premium)] = m_cap_premium,
        [nameof(Keys.cap_energy)] = m_cap_energy,
    };

    public void Import(HWSyncObject syncData)
    {
        m_emblems = syncData.GetInt(nameof(Keys.emblems));
        m_premium = syncData.GetInt(nameof(Keys.premium));
        m_stone = syncData.GetInt(nameof(Keys.stone));
        m_energy = syncData.GetInt(nameof(Keys.energy));
        m_cap_emblems = syncData.GetInt(nameof(Keys.cap_emblems));
        m_cap_stone = syncData.GetInt(nameof(Keys.cap_stone));
        m_cap_premium = syncData.GetInt(nameof(Keys.cap_premium));
        m_cap_energy = syncData.GetInt(nameof(Keys.cap_energy));
    }
}

public sealed class SyncData_Wallet : HWSyncObject
{
    /// <summary>
    /// The spelling of these names is the key text in the tree; renaming one would leave values
    /// stored under the old name unfound.
    /// </summary>
    public enum Keys { emblems, premium, stone, energy, cap_emblems, cap_stone, cap_premium, cap_energy }
}
