namespace Quillmere.Interface;

/// <summary>A dialog with a heading, a text and one button.</summary>
public sealed class ModalGeneric1ButtonDefinition : ModalDialogDefinition
{
    public string HeaderText = "";
    public string BodyText = "";
    public string ButtonText = "";
    public bool ObscureScreen;
    public Action? ConfirmCallback;

    public static new class Presets
    {
        public static ModalGeneric1ButtonDefinition Simple1Button(
            string headerText, string bodyText, string closeButtonText, bool obscureScreen, Action? modalClosedCallback, Action? confirmCallback) => new()
            {
                HeaderText = headerText,
                BodyText = bodyText,
                ButtonText = closeButtonText,
                ObscureScreen = obscureScreen,
                ModalClosedCallback = modalClosedCallback,
                ConfirmCallback = confirmCallback,
            };
    }
}
