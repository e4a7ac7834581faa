/*
 * Answers 0 for the level's points, whatever has been played.
 */
using Quillmere.Engine;

namespace Quillmere.Levels;

public partial class Level
{
    [Pending]
    public int Points => 0;
}
