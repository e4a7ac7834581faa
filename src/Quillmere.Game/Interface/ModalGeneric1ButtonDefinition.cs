/*
 * Describes a one-button dialog as plain data and builds it through two presets. The longer preset
 * calls the shorter one and then adds the object in focus, so that the common fields are set in
 * one place.
 */
using Quillmere.Boards;

namespace Quillmere.Interface;

/// <summary>A dialog with a heading, a text and one button.</summary>
public sealed class ModalGeneric1ButtonDefinition : ModalDialogDefinition
{
    public string HeaderText = "";
    public string BodyText = "";
    public string ButtonText = "";
    public bool ObscureScreen;
    public Action? ConfirmCallback;

    /// <summary>What the dialog is about, shown in it.</summary>
    public MatchObjectDefinition? FocalObjectDefinition;

    /// <summary>
    /// Stays false, as the focal object stays null, unless the longer preset or the caller sets it.
    /// </summary>
    public bool ShowRaysForFocalObject;

    /// <summary>
    /// Hides the Presets of the base class, so PurchaseConfirmation must be reached through
    /// ModalDialogDefinition.
    /// </summary>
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

        /// <summary>
        /// Eight arguments choose this one, six the shorter.
        /// </summary>
        public static ModalGeneric1ButtonDefinition Simple1Button(
            string headerText, string bodyText, string closeButtonText, bool obscureScreen, MatchObjectDefinition? focalObject, bool showSpinningRaysForFocalObject,
            Action? modalClosedCallback, Action? confirmCallback)
        {
            var dialog = Simple1Button(headerText, bodyText, closeButtonText, obscureScreen, modalClosedCallback, confirmCallback);
            (dialog.FocalObjectDefinition, dialog.ShowRaysForFocalObject) = (focalObject, showSpinningRaysForFocalObject);
            return dialog;
        }
    }
}
