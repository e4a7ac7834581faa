using Quillmere.Engine;
using Quillmere.Saves;

namespace Quillmere.Analytics;

/// <summary>Counts what the player does, for as long as they play the game.</summary>
public static partial class InnerMetrics
{
    /// <param name="record">None begins to count.</param>
    [Pending]
    public static void Init(SaveData_InnerMetrics? record) { }

    /// <summary>The live record.</summary>
    [Pending]
    public static SaveData_InnerMetrics? GetSaveDataObject() => null;
}
