namespace Quillmere.Saves;

/// <summary>Only the version of the map of a saved level.</summary>
public sealed partial class SaveData_LevelVersion
{
    public float version;
}
