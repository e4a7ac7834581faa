using Quillmere.Core;

namespace Quillmere.DevTools;

/// <summary>The command line of device builds.</summary>
public sealed partial class RovoviraridConsol : Singleton<RovoviraridConsol>
{
    /// <summary>Taps on board objects work.</summary>
    public bool tapEnable = true;
}
