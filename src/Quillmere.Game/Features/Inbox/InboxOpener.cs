using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Features.Inbox;

/// <summary>For trying the inbox away from the map: shows it as a dialog of the queue.</summary>
public sealed class InboxOpener : Component
{
    public static void Open() => PopupManager.Show(ModalDialogDefinition.Create("TestI").SetObscureScreen(false), PopupAdditionMode.STACK);
}

/// <summary>Switches on a list that no popup controller opens.</summary>
public sealed class InboxStarter : Component
{
    public SceneObject testI = null!;

    protected override void OnCreate() => testI.Get<InboxPopup>()?.Enabled = true;
}
