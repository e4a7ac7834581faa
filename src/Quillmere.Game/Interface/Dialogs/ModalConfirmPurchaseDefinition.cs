/*
 * Carries what a purchase question needs to the dialog that asks it: texts, price, look and the
 * two callbacks. The constructor fills everything through the setters inherited from
 * ModalGeneric1ButtonDefinition, plus SetCost for the price.
 */
using Quillmere.Boards;
using Quillmere.Economy;

namespace Quillmere.Interface;

/// <summary>Asks whether the player wants to spend something.</summary>
public sealed class ModalConfirmPurchaseDefinition : ModalGeneric1ButtonDefinition
{
    public CurrencyID CurrencyType;
    public int Cost;

    public ModalConfirmPurchaseDefinition(string headerText, string bodyText, CurrencyID currencyType, int cost, bool obscureScreen,
        bool externalTapClose, MatchObjectDefinition? focalObject, bool showSpinningRaysForFocalObject, Action? eventPlayerConfirmed,
        Action? eventCancelled)
        : base(PrefabDB.kPrefabName_Modal_ConfirmPurchase)
    {
        SetCost(cost, currencyType);
        // The focal object does not change the prefab here, because SetFocalObject swaps only the
        // plain one-button name.
        SetTexts(headerText, bodyText).SetFocalObject(focalObject, showSpinningRaysForFocalObject);
        SetObscureScreen(obscureScreen).SetExternalTapClose(externalTapClose).SetCallbacks(eventPlayerConfirmed, eventCancelled);
    }

    public ModalConfirmPurchaseDefinition SetCost(int value, CurrencyID currencyType)
    {
        (Cost, CurrencyType) = (value, currencyType);
        return this;
    }
}
