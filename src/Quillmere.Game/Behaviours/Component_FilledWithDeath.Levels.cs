using Quillmere.Engine;

namespace Quillmere.Behaviours;

// How dead land can be: the tile sheets fill this table.
public sealed partial class Component_FilledWithDeath
{
    [Pending]
    public static void AddDeadLevel(int deadLevel, int hp, float saturation, float brightness, int revivalScore) { }
}
