using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>Offers a second one of what a merge has made: it stands in a glass case until the player buys it or the time is up.</summary>
public sealed partial class HWProgressionDupeController : Singleton<HWProgressionDupeController>
{
    /// <summary>By chance.</summary>
    [Pending]
    public void CreateCase(DrawnObject mainNewObject) { }
}
