using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>The clock on the bar over something that does not wait for ever.</summary>
[Pending]
public sealed partial class ProgressMeter_TimeDown : Component
{
    public Label m_label_header = null!;

    // In seconds.
    public float m_duration { get; set; }

    public float m_secondsLeft { get; set; }
}
