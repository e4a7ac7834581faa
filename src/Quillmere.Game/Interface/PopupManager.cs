using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>The one queue through which every dialog is shown.</summary>
public static class PopupManager
{
    [Pending]
    public static void Show(ModalDialogDefinition definition, PopupAdditionMode mode) { }

    /// <summary>Takes every dialog away before the scene goes.</summary>
    [Pending]
    public static void SceneExitCleanup() { }
}
