/*
 * Saving yields a new default SaveData_Cell, and loading leaves the cell unchanged.
 */
using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Boards;

public sealed partial class Cell
{
    [Pending]
    public SaveData_Cell GetSaveDataObject() => new();

    [Pending]
    public void InitFromLoadedData(SaveData_Cell data) { }
}
