/*
 * Declares two optional camera labels for developers and four interface methods marked Pending,
 * whose bodies are empty, so calling them returns at once and changes nothing on the screen.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>The interface over the world map.</summary>
public sealed partial class WorldMap_UIEventHandler : Singleton<WorldMap_UIEventHandler>
{
    // For developers.
    public Label? Label_Debug_CameraText;
    public Label? Label_Debug_CameraState;

    [Pending]
    public void ShowLoadTransition(string text) { }

    [Pending]
    public void HideLoadTransition() { }

    [Pending]
    public void UpdateUI() { }

    [Pending]
    public void ShowRateAppModal() { }
}
