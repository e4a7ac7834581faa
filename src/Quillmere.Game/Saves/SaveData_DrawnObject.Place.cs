using System.Numerics;

namespace Quillmere.Saves;

public sealed partial class SaveData_DrawnObject
{
    /// <summary>Of its root, in the world.</summary>
    public Vector3 m_position;
}
