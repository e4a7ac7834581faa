using Quillmere.Levels;

namespace Quillmere.Saves;

/// <summary>Which cells lie under which fog.</summary>
public sealed partial class SaveData_FogMap
{
    /// <summary>By column, then row.</summary>
    public FogGroupID[][]? m_fogGroupIDMap;
}
