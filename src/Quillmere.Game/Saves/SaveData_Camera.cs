using System.Numerics;
using Quillmere.Interface;

namespace Quillmere.Saves;

/// <summary>Where a camera stood and how much it showed; 20 bytes.</summary>
public sealed class SaveData_Camera
{
    public const int Format = 1;

    public Vector3 m_position;

    /// <summary>Half the height of the picture in world units.</summary>
    public float m_orthographicSize;

    public SaveData_Camera() { }

    public SaveData_Camera(HWBinaryReader r) => Read(r);

    public void Write(HWBinaryWriter w)
    {
        w.Write(Format);
        w.Write(m_position);
        w.Write(m_orthographicSize);
    }

    public void Read(HWBinaryReader r)
    {
        var format = r.Read<int>();
        if (format < 1)
        {
            GuiManager.ErrorMessage($"Unsupported save format ({format}) when loading: {nameof(SaveData_Camera)}");
            return;
        }

        m_position = r.Read<Vector3>();
        m_orthographicSize = r.Read<float>();
    }
}
