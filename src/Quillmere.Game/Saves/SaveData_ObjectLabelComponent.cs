namespace Quillmere.Saves;

/// <summary>The label of a board object in a save file.</summary>
public sealed partial class SaveData_ObjectLabelComponent
{
    /// <summary>The term or text as it was given.</summary>
    public string m_labelText = "";
}
