using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Features.CampAndChill;

/// <summary>Some weeks in which many small things in the camp bring points, and points bring rewards.</summary>
public sealed partial class CampAndChillManager
{
    public static CampAndChillManager Instance { get; } = new();

    /// <summary>Gives what the feature lists for that kind of thing.</summary>
    [Pending]
    public void CheckItemForPoints(DrawnObject item) { }

    [Pending]
    public void IncreasePoints(DrawnObject item, int points) { }
}
