/*
 * Forms the base of the records that describe a dialog: a kind of dialog adds its own texts and
 * callbacks, and PopupManager.Show takes any of them. The preset only fills in such a record and
 * returns it; showing it is left to the caller.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Interface;

/// <summary>What a dialog shows and does.</summary>
public abstract class ModalDialogDefinition
{
    /// <summary>
    /// PurchaseConfirmation leaves this null and puts the cancel action into CloseCallback.
    /// </summary>
    public Action? ModalClosedCallback;

    public static class Presets
    {
        /// <summary>Charges nothing itself. Without purchases it says so instead of asking for gems.</summary>
        [Pending]
        public static ModalDialogDefinition PurchaseConfirmation(string headerText, string bodyText, CurrencyID currencyType, int cost, bool obscureScreen,
            MatchObjectDefinition? focalObject, bool showSpinningRaysForFocalObject, Action eventPlayerConfirmed, Action? eventCancelled) => new ModalConfirmPurchaseDefinition
            {
                HeaderText = headerText,
                BodyText = bodyText,
                CurrencyType = currencyType,
                Cost = cost,
                ObscureScreen = obscureScreen,
                FocalObjectDefinition = focalObject,
                ShowRaysForFocalObject = showSpinningRaysForFocalObject,
                ConfirmCallback = eventPlayerConfirmed,
                CloseCallback = eventCancelled,
            };
    }
}
