using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>What the popup queue has to know of a dialog. Dialogs with content of their own derive from it.</summary>
public class ModalDialogDefinition([Names(ContentKind.Templates)] string prefabName)
{
    /// <summary>The template of the dialog.</summary>
    public string PrefabName = prefabName;

    /// <summary>Darkens what lies behind.</summary>
    public bool ObscureScreen = true;

    /// <summary>A tap outside closes the dialog, and so does the back key.</summary>
    public bool CloseWithExternalTap = true;

    /// <summary>The dialog is kept after closing and comes back in the state that it had.</summary>
    public bool Persist;

    public Action? ConfirmCallback;
    public Action? CloseCallback;

    public static ModalDialogDefinition Create(string prefabName) => new(prefabName);

    public ModalDialogDefinition SetObscureScreen(bool value)
    {
        ObscureScreen = value;
        return this;
    }

    public ModalDialogDefinition SetExternalTapClose(bool value)
    {
        CloseWithExternalTap = value;
        return this;
    }

    public ModalDialogDefinition SetPersist(bool value)
    {
        Persist = value;
        return this;
    }

    public ModalDialogDefinition SetCallbacks(Action? confirmCallback, Action? closeCallback)
    {
        (ConfirmCallback, CloseCallback) = (confirmCallback, closeCallback);
        return this;
    }

    public static class Presets
    {
        /// <summary>Charges nothing itself. Without purchases it says so instead of asking for gems.</summary>
        public static ModalDialogDefinition PurchaseConfirmation(string headerText, string bodyText, CurrencyID currencyType, int cost,
            bool obscureScreen,
            MatchObjectDefinition? focalObject, bool showSpinningRaysForFocalObject, Action? eventPlayerConfirmed,
            Action? eventCancelled) =>
            currencyType == CurrencyID.Premium && !Game.CanMakePurchase
                ? NoPurchaseNotice()
                : new ModalConfirmPurchaseDefinition(headerText, bodyText, currencyType, cost, obscureScreen, externalTapClose: true,
                    focalObject, showSpinningRaysForFocalObject, eventPlayerConfirmed, eventCancelled);

        /// <summary>The same for something that costs real money.</summary>
        public static ModalDialogDefinition StarterPackPurchaseConfirmation(string headerText, string bodyText, string localizedCost,
            bool obscureScreen,
            MatchObjectDefinition? focalObject, bool showSpinningRaysForFocalObject, Action? eventPlayerConfirmed,
            Action? eventPlayerCancelled) =>
            !Game.CanMakePurchase
                ? NoPurchaseNotice()
                : new ModalConfirmStarterPackDefinition(headerText, bodyText, localizedCost, obscureScreen, externalTapClose: true,
                    focalObject, showSpinningRaysForFocalObject, eventPlayerConfirmed, eventPlayerCancelled);

        public static ModalGeneric1ButtonDefinition NoPurchaseNotice() => ModalGeneric1ButtonDefinition.Presets.Simple1Button(
            ScriptLocalization.Get("Script/Dialog_PurchaseFail_NoPurchaseMode_Title"),
            ScriptLocalization.Get("Script/Dialog_PurchaseFail_NoPurchaseMode_Body"));
    }
}
