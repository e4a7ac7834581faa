using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Progress;

// What is told of the event before it begins.
public sealed partial class HWEventDefinition
{
    public HWEventCustomData hwEventCustomData = new();
    public Picture? teaserTexture;

    [Pending]
    public TimeSpan GetTimeUntilEventStarts() => TimeSpan.Zero;
}
