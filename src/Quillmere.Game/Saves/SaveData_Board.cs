namespace Quillmere.Saves;

/// <summary>The cells of a saved board, column by column, and the fog over them.</summary>
public sealed partial class SaveData_Board
{
    public List<SaveData_Cell> m_cellsData = [];
    public SaveData_FogMap? m_fogMapData;
}
