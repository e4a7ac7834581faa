using Quillmere.Engine;

namespace Quillmere.Languages;

/// <summary>What the guide calls out.</summary>
public static partial class Shouts
{
    [Pending]
    public static void LoadShouts() { }
}
