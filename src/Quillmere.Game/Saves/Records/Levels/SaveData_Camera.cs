/*
 * Saves a camera's position and zoom either as a fixed run of binary values or as a key tree, and
 * restores them from both. The two constructors with an argument pass straight to Read and Import.
 */
using System.Numerics;
using Keys = Quillmere.Saves.SyncData_Camera.Keys;

namespace Quillmere.Saves;

/// <summary>Where a camera stood and how much it showed; 20 bytes.</summary>
public sealed class SaveData_Camera : ISyncObject
{
    public const int Format = 1;

    public Vector3 m_position;

    /// <summary>Half the height of the picture in world units.</summary>
    public float m_orthographicSize;

    public SaveData_Camera() { }

    public SaveData_Camera(HWBinaryReader r) => Read(r);

    public SaveData_Camera(SyncData_Camera data) => Import(data);

    public void Write(HWBinaryWriter w)
    {
        // The size is 4 bytes for the format, 12 for the three floats of the position and 4 for
        // the zoom, 20 together. Nothing in the stream names the values, so Read must take them in
        // this order.
        w.Write(Format);
        w.Write(m_position);
        w.Write(m_orthographicSize);
    }

    public void Read(HWBinaryReader r)
    {
        r.ReadFormat(nameof(SaveData_Camera), Format);
        m_position = r.Read<Vector3>();
        m_orthographicSize = r.Read<float>();
    }

    /// <summary>
    /// The tree holds the position as a subtree of its own, which Import turns back with ToVector3.
    /// </summary>
    public HWSyncObject Export() =>
        new SyncData_Camera { [Keys.Position] = SyncData_Vector3.Migrate(m_position), [Keys.OrthoSize] = m_orthographicSize };

    public void Import(HWSyncObject syncData)
    {
        m_position = syncData.GetSyncObject<SyncData_Vector3>(Keys.Position).ToVector3();
        m_orthographicSize = syncData.GetFloat(Keys.OrthoSize);
    }
}

public sealed class SyncData_Camera : HWSyncObject
{
    public enum Keys { Position, OrthoSize }
}
