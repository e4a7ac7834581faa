using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Features.Inbox;

/// <summary>For trying the inbox away from the map: shows it as a dialog of the queue.</summary>
public sealed class InboxOpener : Component
{
    public void Open() => PopupManager.Show(ModalDialogDefinition.Create("TestI").SetObscureScreen(false), PopupAdditionMode.STACK);
}
