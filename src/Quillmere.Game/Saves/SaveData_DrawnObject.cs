using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>One board object in a save file.</summary>
public sealed partial class SaveData_DrawnObject
{
    public string m_prefabName = "";

    // Of use when the kind no longer exists.
    public int m_widthInTiles;
    public int m_heightInTiles;

    /// <summary>None when there is no such kind any more.</summary>
    public MatchObjectDefinition? Definition
    {
        get
        {
            field ??= MatchObjectDefinition.Definitions[m_prefabName];
            if (field is null)
                Reports.Error($"Couldn't find definition for {m_prefabName}");
            return field;
        }
        set;
    }

    public bool IsValid => Definition is not null;
}
