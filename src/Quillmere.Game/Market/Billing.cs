using Quillmere.Engine;

namespace Quillmere.Market;

/// <summary>Sells for real money.</summary>
public static partial class Billing
{
    [Pending]
    public static event Action? OnReady { add { } remove { } }

    [Pending]
    public static void Initialize() { }

    /// <summary>Without a store nothing is sold, and nobody is asked for a rating.</summary>
    [Pending]
    public static bool HasStore => false;
}
