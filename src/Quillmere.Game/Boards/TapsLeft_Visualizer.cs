using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>Shows a small icon for each tap that its object has left.</summary>
public sealed partial class TapsLeft_Visualizer : Component
{
    [Pending]
    public void TapAmountChanged() { }
}
