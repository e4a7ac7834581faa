using Quillmere.Boards;

namespace Quillmere.Interface;

/// <summary>Asks before a thing is turned into a better one for a price.</summary>
public sealed class UpgradeConfirmationDefinition(
    MatchObjectDefinition fromDefinition, MatchObjectDefinition toDefinition, MatchObjectDefinition? bonusItem, int bonusQuantity,
    int upgradeCost)
    : ModalDialogDefinition("ModalUpgradeConfirm")
{
    public MatchObjectDefinition FromDefinition = fromDefinition;
    public MatchObjectDefinition ToDefinition = toDefinition;
    public MatchObjectDefinition? BonusItem = bonusItem;
    public int BonusQuantity = bonusQuantity;
    public int UpgradeCost = upgradeCost;
}
