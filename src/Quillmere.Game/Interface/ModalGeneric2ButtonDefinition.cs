/*
 * Carries the data of a dialog that asks for a choice, and offers two presets that fill it in. The
 * presets speak of green and red buttons, the fields of confirm and decline: green goes to
 * confirm, red to decline. The longer preset builds on the shorter and adds the object in focus.
 */
using Quillmere.Boards;

namespace Quillmere.Interface;

/// <summary>A dialog with a heading, a text and two buttons.</summary>
public sealed class ModalGeneric2ButtonDefinition : ModalDialogDefinition
{
    public string HeaderText = "";
    public string BodyText = "";
    public string ConfirmButtonLabel = "";
    public string DeclineButtonLabel = "";
    /// <summary>
    /// False by default; the presets make the caller decide.
    /// </summary>
    public bool CloseWithExternalTap;
    public bool ObscureScreen;
    public Action? ConfirmCallback;
    public Action? DeclineCallback;

    /// <summary>What the dialog is about, shown in it.</summary>
    public MatchObjectDefinition? FocalObjectDefinition;

    public bool ShowRaysForFocalObject;

    /// <summary>
    /// Needs "new" because the base class has a nested Presets too.
    /// </summary>
    public static new class Presets
    {
        /// <summary>
        /// Neighbouring arguments share a type, so a swap of the texts, callbacks or flags still
        /// compiles; it helps to name them in a call.
        /// </summary>
        public static ModalGeneric2ButtonDefinition Simple2Button(
            string headerText,
            string bodyText,
            string greenButtonText,
            string redButtonText,
            Action? greenButtonCallback,
            Action? redButtonCallback,
            Action? closedCallback,
            bool closeWithExternalTap,
            bool obscureScreen) => new()
            {
                HeaderText = headerText,
                BodyText = bodyText,
                ConfirmButtonLabel = greenButtonText,
                DeclineButtonLabel = redButtonText,
                ConfirmCallback = greenButtonCallback,
                DeclineCallback = redButtonCallback,
                ModalClosedCallback = closedCallback,
                CloseWithExternalTap = closeWithExternalTap,
                ObscureScreen = obscureScreen,
            };

        public static ModalGeneric2ButtonDefinition Simple2Button(
            string headerText, string bodyText, string greenButtonText, string redButtonText, Action? greenButtonCallback, Action? redButtonCallback,
            Action? closedCallback, bool closeWithExternalTap, bool obscureScreen, MatchObjectDefinition? focalObject, bool showSpinningRaysForFocalObject)
        {
            // Passes on the nine common values by position, so a new parameter of the shorter
            // preset must be added here in the same place.
            var dialog = Simple2Button(
                headerText, bodyText, greenButtonText, redButtonText, greenButtonCallback, redButtonCallback, closedCallback, closeWithExternalTap, obscureScreen);
            (dialog.FocalObjectDefinition, dialog.ShowRaysForFocalObject) = (focalObject, showSpinningRaysForFocalObject);
            return dialog;
        }
    }
}
