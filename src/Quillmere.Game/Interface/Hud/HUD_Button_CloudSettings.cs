/*
 * Switches the four looks of the cloud save button. LoginManager receives them all at creation to
 * set the first state. Spinner and failure mark are then toggled independently of the connected
 * and disconnected pair.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Online;

namespace Quillmere.Interface;

/// <summary>The button of the cloud save. The account shows the one of its looks that fits.</summary>
public sealed class HUD_Button_CloudSettings : Singleton<HUD_Button_CloudSettings>
{
    public SceneObject Container_Connected = null!;
    public SceneObject Container_Disconnected = null!;
    public SceneObject Container_Spinner = null!;
    public SceneObject Container_SyncFailed = null!;

    /// <summary>
    /// The failure mark goes before the spinner here, unlike in the fields. All four share one
    /// type, so the compiler won't notice a swap.
    /// </summary>
    protected override void OnCreate() =>
        LoginManager.InitUIState(Container_Connected, Container_Disconnected, Container_SyncFailed, Container_Spinner);

    /// <summary>The connection has failed.</summary>
    public void RefreshVisualState() => (Container_Connected.Active, Container_Disconnected.Active) = (false, true);

    public void ShowSpinner() => Container_Spinner.Active = true;

    public void HideSpinner() => Container_Spinner.Active = false;

    public void ShowSyncFailed() => Container_SyncFailed.Active = true;

    public void HideSyncFailed() => Container_SyncFailed.Active = false;
}
