using Quillmere.Engine;

namespace Quillmere.Economy;

/// <summary>The dialog of a bundle that is on sale for a while.</summary>
public sealed partial class Modal_TimedBundle : Component
{
    [Pending]
    public void Show(BundleData bundle) { }
}
