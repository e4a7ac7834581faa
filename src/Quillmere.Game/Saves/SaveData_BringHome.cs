namespace Quillmere.Saves;

/// <summary>What waits to be taken home.</summary>
public sealed partial class SaveData_BringHome
{
    public List<SaveData_DrawnObject>? m_drawnObjectsData;
}
