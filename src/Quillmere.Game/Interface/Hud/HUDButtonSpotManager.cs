using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>Decides which of the buttons that share one spot is shown.</summary>
public sealed partial class HUDButtonSpotManager : Singleton<HUDButtonSpotManager>
{
    [Pending]
    public void UpdateButtonVisibility() { }

    [Pending]
    public void HideAll() { }
}
