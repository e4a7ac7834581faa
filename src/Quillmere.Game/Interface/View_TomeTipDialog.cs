using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The panel in which the guide tells a tip.</summary>
public sealed partial class View_TomeTipDialog : Component
{
    [Pending]
    public bool IsShowing => false;

    [Pending]
    public void Hide() { }
}
