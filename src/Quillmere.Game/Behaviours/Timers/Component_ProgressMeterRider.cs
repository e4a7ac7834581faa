using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Behaviours;

/// <summary>Two more texts on a bar, which its owner fills.</summary>
public sealed class Component_ProgressMeterRider : Component
{
    public Label OptionalLabel_1 = null!;
    public Label OptionalLabel_2 = null!;
}
