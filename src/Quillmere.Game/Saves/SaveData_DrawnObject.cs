using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>One board object in a save file.</summary>
public sealed partial class SaveData_DrawnObject
{
    public string m_prefabName = "";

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
}
