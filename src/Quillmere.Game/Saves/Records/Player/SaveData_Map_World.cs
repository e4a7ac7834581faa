/*
 * Carries the world map's camera and last chosen level between the game, the binary save and the
 * sync tree. The bytes run format, camera, level with no names between them, so Read has to take
 * them in just the order in which Write puts them.
 */
using Keys = Quillmere.Saves.SyncData_WorldMap.Keys;

namespace Quillmere.Saves;

/// <summary>Where the player stood on the world map.</summary>
public sealed class SaveData_Map_World : IBinarySerialization, ISyncObject
{
    public const int Format = 1;

    public SaveData_Camera? m_cameraData;

    /// <summary>The level that the player chose last; without one the record can't be written.</summary>
    public string? m_mostRecentLevelID;

    public SaveData_Map_World() { }

    public SaveData_Map_World(HWBinaryReader r) => Read(r);

    /// <summary>
    /// The camera has to be set as well, since the exclamation mark checks nothing at run time and
    /// a null camera would throw after the format is already written.
    /// </summary>
    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        m_cameraData!.Write(w);
        w.Write(m_mostRecentLevelID!);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_Map_World), Format);
        m_cameraData = new SaveData_Camera(r);
        m_mostRecentLevelID = r.Read<string>();
    }

    public HWSyncObject Export() =>
        new SyncData_WorldMap { [Keys.Camera] = m_cameraData?.Export(), [Keys.MostRecentLevel] = m_mostRecentLevelID };

    public void Import(HWSyncObject syncData)
    {
        // A tree without a camera leaves the present one in place, while the level below is
        // replaced in either case.
        if (syncData.ContainsKey(Keys.Camera))
            m_cameraData = new SaveData_Camera(syncData.GetSyncObject<SyncData_Camera>(Keys.Camera));
        m_mostRecentLevelID = syncData.GetString(Keys.MostRecentLevel);
    }
}

public sealed class SyncData_WorldMap : HWSyncObject
{
    public enum Keys { Camera, MostRecentLevel, LevelMetadata }
}
