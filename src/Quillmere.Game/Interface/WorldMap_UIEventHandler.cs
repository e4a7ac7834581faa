using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The interface over the world map.</summary>
public sealed partial class WorldMap_UIEventHandler : Singleton<WorldMap_UIEventHandler>
{
    [Pending]
    public void ShowLoadTransition(string text) { }

    [Pending]
    public void HideLoadTransition() { }

    [Pending]
    public void UpdateUI() { }

    [Pending]
    public void ShowRateAppModal() { }
}
