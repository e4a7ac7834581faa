using Quillmere.Engine;

namespace Quillmere.Market;

/// <summary>Sells for real money.</summary>
public static partial class Billing
{
    [Pending]
    public static void Initialize() { }
}
