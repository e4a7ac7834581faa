using Quillmere.Core.Sheets;
using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>Presents that the wind carries across the board of a level, in waves.</summary>
public sealed class WindLoot
{
    [Pending]
    public WindLoot(ExcelRow row) => _ = row;

    [Pending]
    public void InitForNewLevel() { }

    /// <summary>Every frame of play.</summary>
    [Pending]
    public void Update() { }
}
