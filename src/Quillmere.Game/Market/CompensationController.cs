using Quillmere.Engine;

namespace Quillmere.Market;

/// <summary>Hands out what players paid for and did not get.</summary>
public sealed partial class CompensationController
{
    [Pending]
    public void GetCompensations() { }
}
