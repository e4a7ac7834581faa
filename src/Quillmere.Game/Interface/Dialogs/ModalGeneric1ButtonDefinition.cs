/*
 * Describes a one-button dialog as data: setters fill the fields and return the same object, so
 * calls chain, and the finished record is handed to whatever shows it. Create starts from the
 * plain prefab, and the overloads in Presets build on one another, from two texts up to a focal
 * object and three body texts. The prefab name picks the template, so the steps that change it
 * depend on their order. Subclasses pass their own prefab name to the constructor.
 */
using Quillmere.Boards;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>A dialog with a heading, a text and one button.</summary>
public class ModalGeneric1ButtonDefinition(string prefabName) : ModalDialogDefinition(prefabName)
{
    public string HeaderText = "";

    /// <summary>The whole text, or the first of three.</summary>
    public string BodyText = "";

    public string BodyText2 = "";
    public string BodyText3 = "";
    public string ConfirmButtonLabel = "";

    /// <summary>What the dialog is about, shown in it.</summary>
    public MatchObjectDefinition? FocalObjectDefinition;

    public bool ShowRaysForFocalObject;

    public static ModalGeneric1ButtonDefinition Create() => new(PrefabDB.kPrefabName_Modal_1Button);

    /// <summary>
    /// Empties the second and third body texts too, so a later call with two texts wipes what the
    /// longer overload set.
    /// </summary>
    public ModalGeneric1ButtonDefinition SetTexts(string headerText, string bodyText) => SetTexts(headerText, bodyText, "", "");

    public ModalGeneric1ButtonDefinition SetTexts(string headerText, string bodyText, string bodyText2, string bodyText3)
    {
        (HeaderText, BodyText, BodyText2, BodyText3) = (headerText, bodyText, bodyText2, bodyText3);
        return this;
    }

    public ModalGeneric1ButtonDefinition SetConfirmLabel(string value)
    {
        ConfirmButtonLabel = value;
        return this;
    }

    /// <summary>The plain dialog gives way to the one that has room for a thing.</summary>
    public ModalGeneric1ButtonDefinition SetFocalObject(MatchObjectDefinition? value, bool enableRays)
    {
        (FocalObjectDefinition, ShowRaysForFocalObject) = (value, enableRays);
        // Tests the name, not the value: a null object also moves the plain dialog to the focal
        // prefab, while a dialog that has any other prefab keeps it.
        if (PrefabName == PrefabDB.kPrefabName_Modal_1Button)
            PrefabName = PrefabDB.kPrefabName_Modal_1ButtonFocalObject;
        return this;
    }

    public static new class Presets
    {
        public static ModalGeneric1ButtonDefinition Simple1Button(string headerText, string bodyText) =>
            Simple1Button(headerText, bodyText, ScriptLocalization.Get("Script/Button_Okay"));

        public static ModalGeneric1ButtonDefinition Simple1Button(string headerText, string bodyText, string closeButtonText) =>
            Create().SetTexts(headerText, bodyText).SetConfirmLabel(closeButtonText);

        public static ModalGeneric1ButtonDefinition Simple1Button(string headerText, string bodyText, string closeButtonText,
            bool obscureScreen) =>
            Simple1Button(headerText, bodyText, closeButtonText, obscureScreen, modalClosedCallback: null, confirmCallback: null);

        public static ModalGeneric1ButtonDefinition Simple1Button(
            string headerText, string bodyText, string closeButtonText, bool obscureScreen, Action? modalClosedCallback,
            Action? confirmCallback)
        {
            var dialog = Simple1Button(headerText, bodyText, closeButtonText);
            // SetCallbacks takes the confirm callback first, while this overload takes the closed
            // one first. Both are Action, so the compiler would not notice a swap.
            dialog.SetObscureScreen(obscureScreen).SetCallbacks(confirmCallback, modalClosedCallback);
            return dialog;
        }

        public static ModalGeneric1ButtonDefinition Simple1Button(
            string headerText, string bodyText, string closeButtonText, bool obscureScreen, MatchObjectDefinition? focalObject,
            bool showSpinningRaysForFocalObject,
            Action? modalClosedCallback, Action? confirmCallback) =>
            Simple1Button(headerText, bodyText, closeButtonText, obscureScreen, modalClosedCallback, confirmCallback)
                .SetFocalObject(focalObject, showSpinningRaysForFocalObject);

        /// <summary>
        /// SetTexts runs again at the end because the shorter overload has already blanked the
        /// second and third body texts.
        /// </summary>
        public static ModalGeneric1ButtonDefinition Simple1Button(
            string headerText, string bodyText, string bodyText2, string bodyText3, string closeButtonText, bool obscureScreen,
            MatchObjectDefinition? focalObject,
            bool showSpinningRaysForFocalObject, Action? modalClosedCallback, Action? confirmCallback) =>
            Simple1Button(headerText, bodyText, closeButtonText, obscureScreen, focalObject, showSpinningRaysForFocalObject,
                modalClosedCallback, confirmCallback)
                .SetTexts(headerText, bodyText, bodyText2, bodyText3);

        /// <summary>For texts of any length.</summary>
        public static ModalGeneric1ButtonDefinition Scrollable1Button(string headerText, string bodyText)
        {
            var dialog = Simple1Button(headerText, bodyText);
            // Set last, over the plain name from Create. A SetFocalObject call made afterwards
            // finds a name it does not swap, so the dialog stays scrollable.
            dialog.PrefabName = PrefabDB.kPrefabName_Modal_1Button_Scrollable;
            return dialog;
        }
    }
}
