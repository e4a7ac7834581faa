/*
 * Carries the texts, look, callbacks and price of the starter pack question to its dialog. The
 * constructor passes all but the price through the inherited setters, and the price stays a
 * ready-made string, so no currency or amount is kept here.
 */
using Quillmere.Boards;

namespace Quillmere.Interface;

/// <summary>Asks whether the player wants to pay for the starter pack.</summary>
public sealed class ModalConfirmStarterPackDefinition : ModalGeneric1ButtonDefinition
{
    /// <summary>The price as the store writes it.</summary>
    public string LocalizedCost;

    public ModalConfirmStarterPackDefinition(string headerText, string bodyText, string localizedCost, bool obscureScreen,
        bool externalTapClose, MatchObjectDefinition? focalObject, bool showSpinningRays, Action? eventConfirmed, Action? eventCancelled)
        : base(PrefabDB.kPrefabName_Modal_ConfirmStarterPackPurchase)
    {
        LocalizedCost = localizedCost;
        SetTexts(headerText, bodyText).SetFocalObject(focalObject, showSpinningRays);
        SetObscureScreen(obscureScreen).SetExternalTapClose(externalTapClose).SetCallbacks(eventConfirmed, eventCancelled);
    }

    /// <summary>
    /// Replaces the price after construction and returns this, so that calls can be chained.
    /// </summary>
    public ModalConfirmStarterPackDefinition SetLocalizedCost(string value)
    {
        LocalizedCost = value;
        return this;
    }
}
