using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Boards;

// New objects of this kind.
public partial class MatchObjectDefinition
{
    /// <summary>The creator still has to place it.</summary>
    [Pending]
    public DrawnObject? CreateInstance() => null;

    /// <summary>None, and a report, when something lies there already.</summary>
    [Pending]
    public DrawnObject? CreateInMetaCell(MetaCell target, bool isLevelLoad = false, bool isFromFreshMapData = false) => null;

    /// <summary>The same, flying in from a point of the world.</summary>
    [Pending]
    public DrawnObject? CreateInMetaCell_SwoopFrom(MetaCell target, Vector2 originatorPosition, bool isLevelLoad = false) => null;
}
