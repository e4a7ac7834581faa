/*
 * Adds a second, declining button to the one-button record, with its own label and callback.
 * Create and Presets hide the members of the same name in the base class, so calls through this
 * type yield the two-button kind. The shortest preset supplies defaults for the middle one, and
 * the longest adds a focal object to it.
 */
using Quillmere.Boards;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>A question: a heading, a text, a green button to confirm and a red one to decline.</summary>
public sealed class ModalGeneric2ButtonDefinition() : ModalGeneric1ButtonDefinition(PrefabDB.kPrefabName_Modal_2Button)
{
    public string DeclineButtonLabel = "";
    public Action? DeclineCallback;

    public static new ModalGeneric2ButtonDefinition Create() => new();

    public ModalGeneric2ButtonDefinition SetDeclineLabel(string value)
    {
        DeclineButtonLabel = value;
        return this;
    }

    public ModalGeneric2ButtonDefinition SetDeclineCallback(Action? declineCallback)
    {
        DeclineCallback = declineCallback;
        return this;
    }

    public static new class Presets
    {
        /// <summary>
        /// Only the confirm callback is wired: the red button gets the Cancel text and no action,
        /// and a tap outside may close the dialog. The caller hears nothing when the player
        /// declines.
        /// </summary>
        public static ModalGeneric2ButtonDefinition Simple2Button(string headerText, string bodyText, string actionButtonText,
            bool obscureScreen, Action? confirmCallback) =>
            Simple2Button(headerText, bodyText, actionButtonText, ScriptLocalization.Get("Script/Button_Cancel"), confirmCallback,
                redButtonCallback: null, closedCallback: null, closeWithExternalTap: true, obscureScreen);

        public static ModalGeneric2ButtonDefinition Simple2Button(
            string headerText, string bodyText, string greenButtonText, string redButtonText, Action? greenButtonCallback,
            Action? redButtonCallback, Action? closedCallback, bool closeWithExternalTap, bool obscureScreen)
        {
            var dialog = Create().SetDeclineLabel(redButtonText).SetDeclineCallback(redButtonCallback);
            // The inherited setters return the base type, so they cannot come first in the chain:
            // the decline setters would no longer be reachable and the result would need a cast.
            dialog.SetTexts(headerText, bodyText).SetConfirmLabel(greenButtonText);
            dialog.SetObscureScreen(obscureScreen).SetExternalTapClose(closeWithExternalTap).SetCallbacks(greenButtonCallback,
                closedCallback);
            return dialog;
        }

        public static ModalGeneric2ButtonDefinition Simple2Button(
            string headerText, string bodyText, string greenButtonText, string redButtonText, Action? greenButtonCallback,
            Action? redButtonCallback, Action? closedCallback, bool closeWithExternalTap, bool obscureScreen,
            MatchObjectDefinition? focalObject, bool showSpinningRaysForFocalObject)
        {
            var dialog = Simple2Button(
                headerText, bodyText, greenButtonText, redButtonText, greenButtonCallback, redButtonCallback, closedCallback,
                closeWithExternalTap, obscureScreen);
            // Keeps the two-button prefab, since only the plain one-button name is swapped.
            dialog.SetFocalObject(focalObject, showSpinningRaysForFocalObject);
            return dialog;
        }
    }
}
