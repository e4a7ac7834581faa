namespace Quillmere.Saves;

/// <summary>One board object in a save file.</summary>
public sealed partial class SaveData_DrawnObject;
