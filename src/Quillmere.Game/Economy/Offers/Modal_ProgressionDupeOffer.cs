using Quillmere.Boards;
using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The dialog that sells what stands in a glass case.</summary>
public sealed partial class Modal_ProgressionDupeOffer : Component
{
    [Pending]
    public void Show(DrawnObject glassCase, string itemInsideCase) { }
}
