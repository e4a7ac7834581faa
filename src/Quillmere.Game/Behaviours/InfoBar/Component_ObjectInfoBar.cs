using System.Globalization;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Behaviours;

/// <summary>
/// Tells about the selected object at the lower edge of the screen: what it is, what it becomes, what can be done with it.
/// </summary>
public sealed partial class Component_ObjectInfoBar : Component, ILocalized
{
    /// <summary>Paler than a name.</summary>
    public static readonly Colour Color_NothingSelected = Colour.Parse("#8a5a30");

    private static readonly Colour _ink = Colour.Parse("#6b3410");

    public Widget ObjectInfoPanel = null!;
    public Label ObjectName = null!;
    public Label ObjectDesc = null!;
    public Button Button_Action = null!;
    public Label Button_Action_Text = null!;
    public SceneObject DragonPowerContainer = null!;
    public Label Label_DragonPower = null!;
    public SceneObject ChainInfoButton_ForDragons = null!;
    public SceneObject ChainInfoButton_ForNonDragons = null!;

    /// <summary>What a tap takes away at once would only let the bar flash.</summary>
    private const float SecondsBeforeComing = 0.25f;

    private DrawnObject? _shown;
    private long _emptiedIn = -1;

    /// <summary>Selected, but not for long enough yet.</summary>
    private DrawnObject? _awaited;

    private float _secondsToWait;

    /// <summary>From one object to the next the bar changes at once; otherwise it waits a moment.</summary>
    public void ObjectSelected(DrawnObject obj)
    {
        if (_emptiedIn == Stage.Frame)
            ShowFor(obj);
        else
            (_awaited, _secondsToWait) = (obj, SecondsBeforeComing);
    }

    public void ShowFor(DrawnObject obj)
    {
        _awaited = null;
        if (_shown == obj)
            return;

        _shown = obj;
        var definition = obj.Definition;
        ShowName(definition);
        ObjectDesc.Text = CPRConverter.GetDetectNumberByLocalize(obj.GetDescriptionForInfoBar());
        UpdateActionButtonState();
        ShowSale(obj);
        DragonPowerContainer.Active = obj.IsAMonster;
        if (obj.IsAMonster)
            Label_DragonPower.Text = definition.DragonPower.ToString(CultureInfo.InvariantCulture);
        ChainInfoButton_ForDragons.Active = definition.HasChain && obj.IsAMonster;
        ChainInfoButton_ForNonDragons.Active = definition.HasChain && !obj.IsAMonster;
        ShowPictures(definition);
    }

    /// <summary>Tells about a kind of which nothing is selected.</summary>
    public void ShowForDefinition(MatchObjectDefinition definition)
    {
        ShowName(definition);
        ObjectDesc.Text = CPRConverter.GetDetectNumberByLocalize(definition.DescriptionShort_Base);
        UpdateActionButtonState();
        HideTools();
        ShowPictures(definition);
    }

    /// <summary>Nothing is selected any more.</summary>
    public void ObjectDeselected(DrawnObject? obj)
    {
        if (_shown is not null)
            _emptiedIn = Stage.Frame;
        _shown = _awaited = null;
        ObjectName.Text = ScriptLocalization.Get("Script/Selection_Nothing");
        ObjectName.TextColour = Color_NothingSelected;
        ObjectDesc.Text = "";
        Button_Action.SceneObject.Active = false;
        HideTools();
        ShowPictures(null);
    }

    public void ClearInfo() => ObjectDeselected(null);

    public void OnLocalize(bool Force)
    {
        var shown = _shown ?? _awaited;
        ClearInfo();
        if (shown.IsAlive())
            ShowFor(shown);
    }

    /// <summary>The button can only be pressed while the object has taps left.</summary>
    public void UpdateActionButtonState()
    {
        if (!_shown.IsAlive())
            return;

        var action = _shown.Definition.ActionText;
        Button_Action.SceneObject.Active = action.Length > 0;
        Button_Action_Text.Text = action;
        (Button_Action.IsUsable, Button_Action.Reason) = (_shown.HasTapsAvailable, ScriptLocalization.Get("Script/Victory_Chest_Empty"));
    }

    /// <summary>The same as a tap on the object, unless it stands on dead land or on none.</summary>
    public void TryTriggerObjectAction()
    {
        if (_shown.IsAlive() && _shown.IsInASelectableState() && StandsOnLivingLand(_shown))
            _shown.TriggerTapBehavior();
    }

    public void DragonPowerClicked()
    {
        if (!_shown.IsAlive() || !_shown.IsAMonster)
            return;

        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                Digits.InReadingOrder(ScriptLocalization.Get("Script/DragonPower"), Digits.Of(_shown.Definition.DragonPower), ": "),
                ScriptLocalization.Get("Script/Dialog_DragonPowerInfo_Body"), ScriptLocalization.Get("Script/Button_GotIt"),
                obscureScreen: false, MatchObjectDefinition.Definitions[PrefabDB.kPrefabName_FogPurple],
                showSpinningRaysForFocalObject: false, modalClosedCallback: null, confirmCallback: null),
            PopupAdditionMode.STACK);
    }

    /// <summary>Shows all members of the object's chain.</summary>
    public void ObjectChainInfoButtonClicked()
    {
        if (_shown.IsAlive() && !_shown.Definition.HasChain)
            ErrorSink.Report($"Object Chain Info button was pressed for an active object that has no chain: {_shown}");
        else if (_shown.IsAlive())
            PopupManager.Show(new DiscoveryMenuDefinition(_shown.Definition, DiscoveryMenuTypeID.ChainInfo), PopupAdditionMode.STACK);
    }

    protected override void OnStep()
    {
        if (_awaited is null)
            return;

        _secondsToWait -= Stage.Clock.UnscaledDelta;
        if (_secondsToWait <= 0)
            ShowFor(_awaited);
    }

    private static bool StandsOnLivingLand(DrawnObject obj) => !obj.Definition.RequiresCellPlacement
        || Board.Instance.InBounds_WorldSpace(obj.Position2D, alsoCheckForNullInternalCells: true)
        && Board.Instance.GetMetaCell_CenteredOn(obj.X, obj.Y, obj, errorIfOverNullCell: false)?.HasAnyDeadCells() == false;

    private void ShowName(MatchObjectDefinition definition)
    {
        ObjectName.Text = CPRConverter.GetDetectNumberByLocalize(definition.InfoPanelHeadlineText);
        ObjectName.TextColour = InkFor(definition.Rarity ?? Rarity.Rarities[RarityID.Common]!);
    }

    /// <summary>
    /// The colours of rarities shine on dark ground; on parchment they have to be as dark as ink. Grey, for common kinds, becomes plain
    /// ink.
    /// </summary>
    private static Colour InkFor(Rarity rarity)
    {
        const float Darker = 0.62f;
        const float MoreOfTheirOwn = 1.7f;
        var colour = rarity.TextColor;
        var (most, least) = (Math.Max(colour.R, Math.Max(colour.G, colour.B)), Math.Min(colour.R, Math.Min(colour.G, colour.B)));
        return Colour.Lerp(_ink, new Colour(colour.R * Darker, colour.G * Darker, colour.B * Darker),
            Math.Min((most - least) / most * MoreOfTheirOwn, 1));
    }

    private void HideTools()
    {
        HideSale();
        DragonPowerContainer.Active = ChainInfoButton_ForDragons.Active = ChainInfoButton_ForNonDragons.Active = false;
    }
}
