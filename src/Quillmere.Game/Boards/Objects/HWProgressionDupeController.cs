using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>Offers a second one of what a merge has made: it stands in a glass case until the player buys it or the time is up.</summary>
public sealed partial class HWProgressionDupeController : Singleton<HWProgressionDupeController>
{
    /// <summary>By chance.</summary>
    [Pending]
    public void CreateCase(DrawnObject mainNewObject) { }

    /// <summary>A case is there, new or from a save.</summary>
    [Pending]
    public void OnProgressionDupeCaseCreation(DrawnObject obj) { }

    [Pending]
    public void OnProgressionDupeCasePurchasedCreation(DrawnObject obj) { }

    [Pending]
    public void CustomCall_ProgressionDupeDialogOpen(DrawnObject drawnObject) { }

    [Pending]
    public void CustomCall_ProgressionDupePurchasedTap(DrawnObject obj) { }
}
