using Quillmere.Boards;
using Quillmere.Economy;

namespace Quillmere.Interface;

/// <summary>Asks whether the player wants to spend something.</summary>
public sealed class ModalConfirmPurchaseDefinition : ModalDialogDefinition
{
    public string HeaderText = "";
    public string BodyText = "";
    public CurrencyID CurrencyType;
    public int Cost;
    public bool ObscureScreen;

    /// <summary>What is bought, shown in the dialog.</summary>
    public MatchObjectDefinition? FocalObjectDefinition;

    public bool ShowRaysForFocalObject;
    public Action? ConfirmCallback;
    public Action? CloseCallback;
}
