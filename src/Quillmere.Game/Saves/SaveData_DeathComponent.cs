namespace Quillmere.Saves;

/// <summary>Dead land in a save file.</summary>
public sealed partial class SaveData_DeathComponent;
