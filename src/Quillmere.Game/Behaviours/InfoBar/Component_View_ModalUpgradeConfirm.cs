/*
 * Fills the upgrade question and passes on the player's answer. InitFromDefinition draws both
 * kinds, the optional bonus and the price, keeps the two callbacks and only then lets the dialog
 * appear. OnClick and OnClose both go through Answer, which hides the dialog before it runs the
 * matching callback. The dialog itself charges nothing.
 */
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

/// <summary>Shows a thing beside what gems would make of it.</summary>
public sealed class Component_View_ModalUpgradeConfirm : Component, IModalDialog
{
    public Component_View_DrawnObjectIcon FromItem = null!;
    public Component_View_DrawnObjectIcon ToItem = null!;
    public Component_View_DrawnObjectIcon BonusItem = null!;
    public Label FromDescription = null!;
    public Label ToDescription = null!;
    public Label BonusDescription = null!;
    public Label UpgradeCostLabel = null!;
    public SceneObject Bonus = null!;

    private Action? _confirmed;
    private Action? _declined;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        // Any other kind of definition is ignored: nothing is filled in and the dialog is not
        // shown from here.
        if (def is not UpgradeConfirmationDefinition upgrade)
            return;

        Show(upgrade.FromDefinition, FromItem, FromDescription);
        Show(upgrade.ToDefinition, ToItem, ToDescription);
        // Without a bonus the whole block is hidden, so its icon and text need no clearing.
        Bonus.Active = upgrade.BonusItem is not null;
        if (upgrade.BonusItem is { } bonus)
        {
            DrawnObject.CreateIcon_ForView(bonus.PrefabName, BonusItem, anchorToBottomOfBounds: false);
            BonusDescription.Text = Digits.InReadingOrder(bonus.Name, $"x{Digits.Of(upgrade.BonusQuantity)}");
        }

        (_confirmed, _declined) = (upgrade.ConfirmCallback, upgrade.CloseCallback);
        UpgradeCostLabel.Text = Digits.Of(upgrade.UpgradeCost);
        // Red only warns. The confirm callback still runs when gems are short, and
        // DirectUpgradeObject.Confirmed then tells the player so.
        UpgradeCostLabel.Colour = Currencies.CanAfford(CurrencyID.Premium, upgrade.UpgradeCost) ? Colour.White : new Colour(1, 0, 0, 1);
        Get<Component_View_UITransition>()?.Show();
    }

    public void OnClick() => Answer(_confirmed);

    public void OnClose() => Answer(_declined);

    /// <summary>
    /// Used for both sides, so that name and level are put together the same way before and after.
    /// </summary>
    private static void Show(MatchObjectDefinition kind, Component_View_DrawnObjectIcon icon, Label description)
    {
        DrawnObject.CreateIcon_ForView(kind.PrefabName, icon, anchorToBottomOfBounds: false);
        var level = ScriptLocalization.Fill("Script/ObjectLevelLabel_WithNumber", Digits.Of(kind.ItemLevel));
        description.Text = Digits.InReadingOrder(kind.Name, $"({level})");
    }

    private void Answer(Action? answer)
    {
        // The transition is optional; without one the callback still runs.
        Get<Component_View_UITransition>()?.Hide(); // first, or it would come back over the shop for gems
        answer?.Invoke();
    }
}
