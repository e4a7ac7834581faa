using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>Lets dragons sleep shorter, for good.</summary>
[Pending]
public sealed partial class HWAlarmClock
{
    public string id { get; set; } = "";
}
