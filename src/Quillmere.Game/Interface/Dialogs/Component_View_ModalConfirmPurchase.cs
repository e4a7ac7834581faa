using System.Globalization;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>The screen that asks before something is paid for.</summary>
public sealed class Component_View_ModalConfirmPurchase : Component, IModalDialog
{
    public Label Header = null!;

    /// <summary>The text when no thing is shown beside it.</summary>
    public Label BodyTall = null!;

    public Label BodyShort = null!;
    public Label CostLabel = null!;
    public Image CurrencyIcon = null!;
    public Button ConfirmButton = null!;
    public SceneObject FocalFrame = null!;
    public SceneObject SpinningRays = null!;
    public Component_View_DrawnObjectIcon DrawnFocalObject = null!;

    private Action? _confirmed;
    private Action? _cancelled;
    private CurrencyID _currency;
    private int _cost;

    private bool IsAffordable => Currencies.CanAfford(_currency, _cost);

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        if (def is not ModalConfirmPurchaseDefinition record)
        {
            SceneObject.Active = false;
            return;
        }

        (_currency, _cost) = (record.CurrencyType, record.Cost);
        (_confirmed, _cancelled) = (record.ConfirmCallback, record.CloseCallback);
        Header.Text = record.HeaderText;
        CostLabel.Text = CPRConverter.GetNumberByLocalize(record.Cost.ToString("n0", CultureInfo.InvariantCulture));
        CurrencyIcon.Picture = Stage.Content.Pictures.Get(Currencies.PictureOf(_currency));
        ConfirmButton.IsUsable = _currency == CurrencyID.Premium || IsAffordable; // too few gems lead to the shop
        ShowFocalObject(record);
        if (_confirmed is null)
            GuiManager.ErrorMessage("A purchase confirmation callback must be passed in to the Purchase Confirmation Modal dialog. Currently, null is being passed.");
    }

    public void ConfirmButtonPressed()
    {
        Hide();
        if (IsAffordable)
            _confirmed?.Invoke();
        else if (_currency == CurrencyID.Premium)
            Currencies.ShowNotEnoughPremiumCurrency();
    }

    public void CloseBoxPressed()
    {
        Hide();
        Cancelled();
    }

    public void Cancelled() => _cancelled?.Invoke();

    public void Event_HiddenWithExternalTap() => Cancelled();

    protected override void OnStart() => Get<Component_View_CloseWithExternalTap>()?.Event_ToCallWhenHideIsActivated += Event_HiddenWithExternalTap;

    protected override void OnDisable() => SceneObject.Destroy();

    private void Hide() => Get<Component_View_UITransition>()?.Hide();

    private void ShowFocalObject(ModalConfirmPurchaseDefinition record)
    {
        var definition = record.FocalObjectDefinition;
        FocalFrame.Active = BodyShort.SceneObject.Active = definition is not null;
        BodyTall.SceneObject.Active = definition is null;
        BodyTall.Text = BodyShort.Text = record.BodyText;
        SpinningRays.Active = record.ShowRaysForFocalObject;
        if (definition is null)
            return;

        var icon = DrawnObject.CreateIcon_ForView(definition.PrefabName, DrawnFocalObject, anchorToBottomOfBounds: false);
        if (definition is BeingDefinition)
            icon?.SceneObject.FindBelow<Component_GameObjBaseAnimTween>(includeInactive: true)?.Enabled = false;
    }
}
