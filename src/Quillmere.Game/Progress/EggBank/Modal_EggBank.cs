using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>The panel of the egg bank.</summary>
public sealed partial class Modal_EggBank : Component
{
    [Pending]
    public void Show() { }

    [Pending]
    public void Hide() { }
}
