/*
 * Keeps the discovery state of the match object kinds as three lists of prefab names.
 * GetSaveDataObject gathers them from the static Definitions and the static tapped list, and
 * InitObjectDefStateFromSaveData puts them back there and rebuilds the menu's list of new
 * discoveries. Between the two, the lists travel either as bytes through Write and Read or as a
 * keyed tree through Export and Import. Names are stored instead of states, so a kind that no list
 * names comes back as undiscovered.
 */
using Quillmere.Boards;
using Quillmere.Interface;
using Keys = Quillmere.Saves.SyncData_ObjectDefState.Keys;

namespace Quillmere.Saves;

/// <summary>Which kinds of things the player has discovered and tapped, by name.</summary>
public sealed class SaveData_ObjectDefState : IBinarySerialization, ISyncObject
{
    /// <summary>
    /// Format 2 added the tapped list at the end. A further list needs a higher number and a test
    /// in Read like the one for that list.
    /// </summary>
    public const int Format = 2;

    public List<string> m_discoveredItems = [];
    public List<string> m_justDiscoveredItems = [];

    /// <summary>The live list itself.</summary>
    public List<string> m_everTappedForTapArrows = [];

    public SaveData_ObjectDefState() { }

    public SaveData_ObjectDefState(HWBinaryReader r) => Read(r);

    public SaveData_ObjectDefState(SyncData_ObjectDefState data) => Import(data);

    public static SaveData_ObjectDefState GetSaveDataObject()
    {
        // No copy is made here, so whatever the game adds to its tapped list before the record is
        // written goes into the save too.
        var data = new SaveData_ObjectDefState { m_everTappedForTapArrows = MatchObjectDefinition.TapArrow_EverTappedList };
        foreach (var kind in MatchObjectDefinition.Definitions.Values)
        {
            // A kind in a state other than these two goes into neither list, and its absence is
            // what the load relies on to leave it forgotten.
            if (kind.m_discoveryState == DiscoveryItemStateID.Discovered)
                data.m_discoveredItems.Add(kind.PrefabName);
            else if (kind.m_discoveryState == DiscoveryItemStateID.JustDiscoveredAndUnlockable)
                data.m_justDiscoveredItems.Add(kind.PrefabName);
        }

        return data;
    }

    /// <summary>The player knows nothing else from now on. Names of kinds that are gone are left out.</summary>
    public void InitObjectDefStateFromSaveData()
    {
        // Emptied first because the loop over the just discovered kinds fills it again; otherwise
        // a second load would add to what the first one left.
        Menu_ItemsDiscovered.NewDiscoveryList.Clear();
        foreach (var kind in MatchObjectDefinition.Definitions.Values)
            kind.ForgetDiscovery();
        foreach (var kind in KindsOf(m_discoveredItems))
            kind.m_discoveryState = DiscoveryItemStateID.Discovered;
        // This runs after the loop for discovered kinds, so a name that stands in both lists ends
        // up as just discovered.
        foreach (var kind in KindsOf(m_justDiscoveredItems))
        {
            kind.m_discoveryState = DiscoveryItemStateID.JustDiscoveredAndUnlockable;
            Menu_ItemsDiscovered.AddToNewDiscoveryList(kind);
        }

        // The record must hold a list of its own by now. Were it still the game's list, as
        // GetSaveDataObject hands it out, this call would empty the names that the loop is about
        // to read.
        MatchObjectDefinition.TapArrow_EverTappedList.Clear();
        foreach (var kind in KindsOf(m_everTappedForTapArrows))
        {
            kind.EverTapped = true;
            MatchObjectDefinition.TapArrow_EverTappedList.Add(kind.PrefabName);
        }
    }

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_discoveredItems);
        w.Write(m_justDiscoveredItems);
        w.Write(m_everTappedForTapArrows);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.ReadFormat(nameof(SaveData_ObjectDefState), Format);
        m_discoveredItems = r.ReadList<string>();
        m_justDiscoveredItems = r.ReadList<string>();
        // A file of format 1 ends before this list, so the field keeps its empty start value and
        // nothing is read past the record.
        if (format >= 2)
            m_everTappedForTapArrows = r.ReadList<string>();
    }

    public HWSyncObject Export() => new SyncData_ObjectDefState
    {
        [Keys.DiscoveredItems] = HWSyncUtils.SerializeList(m_discoveredItems),
        [Keys.JustDiscoveredItems] = HWSyncUtils.SerializeList(m_justDiscoveredItems),
        [Keys.EverTappedForTapArrows] = HWSyncUtils.SerializeList(m_everTappedForTapArrows),
    };

    public void Import(HWSyncObject syncData)
    {
        m_discoveredItems = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.DiscoveredItems);
        m_justDiscoveredItems = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.JustDiscoveredItems);
        m_everTappedForTapArrows = HWSyncUtils.TryDeserializeList<string>(syncData, Keys.EverTappedForTapArrows);
    }

    /// <summary>
    /// Looks up each name as a key of Definitions, although the names were saved from PrefabName,
    /// so the two must agree for a kind to be found again. The lookup is lazy and happens while the
    /// caller loops.
    /// </summary>
    private static IEnumerable<MatchObjectDefinition> KindsOf(List<string> names)
    {
        foreach (var name in names)
            if (MatchObjectDefinition.Definitions.TryGetValue(name, out var kind))
                yield return kind;
    }
}

public sealed class SyncData_ObjectDefState : HWSyncObject
{
    public enum Keys { DiscoveredItems, JustDiscoveredItems, EverTappedForTapArrows }
}
