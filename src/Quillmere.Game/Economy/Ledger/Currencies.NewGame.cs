using Quillmere.Engine;

namespace Quillmere.Economy;

public static partial class Currencies
{
    /// <summary>Gives a new player what everybody begins with.</summary>
    [Pending]
    public static void SetNewGameData() { }
}
