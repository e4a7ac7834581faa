using Keys = Quillmere.Saves.SyncData_LevelVersion.Keys;

namespace Quillmere.Saves;

/// <summary>Only the version of the map of a saved level. It has no file of its own, but can be read from that of the level.</summary>
public sealed class SaveData_LevelVersion : IBinarySerialization, ISyncObject
{
    public float version;

    public SaveData_LevelVersion() { }

    public SaveData_LevelVersion(HWBinaryReader r) => Read(r);

    public SaveData_LevelVersion(SyncData_LevelVersion data) => Import(data);

    public void Write(HWBinaryWriter w) { }

    public void Read(HWBinaryReader r)
    {
        const int FirstWithVersion = 5;
        if (r.ReadFormat(nameof(SaveData_LevelVersion), SaveData_Level.Format) >= FirstWithVersion)
            version = r.Read<float>();
    }

    public HWSyncObject Export() => new SyncData_LevelVersion { [Keys.Version] = version };

    public void Import(HWSyncObject syncData) => version = syncData.GetInt(Keys.Version);
}

public sealed class SyncData_LevelVersion : HWSyncObject
{
    public enum Keys { Version }
}
