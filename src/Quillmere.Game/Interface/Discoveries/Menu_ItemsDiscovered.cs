/*
 * Keeps the list of kinds found but not yet unwrapped, and shows one chain as a row of cards.
 * TryItemDiscovered marks a new kind and puts it on the static list. InitFromDefinition opens a
 * chain from a DiscoveryMenuDefinition: it sets the headers and lets AddAllItems create a card per
 * member, and OnStep later scrolls to the kind in question. A card takes its kind off the list
 * when the player unwraps it.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.DevTools;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Interface;

/// <summary>A chain from its first kind to its last, as far as it is known. New discoveries wait here to be unwrapped.</summary>
public sealed class Menu_ItemsDiscovered : ClosingDialog, IModalDialog
{
    public Label m_labelChain = null!;
    public Grid m_grid = null!;
    public ScrollView m_scrollView = null!;
    public SceneObject m_headerDiscovery = null!;
    public SceneObject m_headerChainInfo = null!;

    private MatchObjectDefinition? _itemToFocusOn;

    /// <summary>What the player has found and not unwrapped, the oldest first.</summary>
    public static List<MatchObjectDefinition> NewDiscoveryList { get; private set; } = [];

    public List<ScrollItem_ItemDiscovered> GridChildren { get; } = [];

    /// <summary>Enters the kind of an object when it is the first one that appears in play.</summary>
    public static void TryItemDiscovered(DrawnObject obj)
    {
        // A kind passes once: the state set below is not among those accepted here, so a second
        // object of the same kind is ignored.
        if (Game.Instance?.CurrentLevel is not { m_state: LevelStateID.Playing }
            || obj.Definition is not { HasChain: true } kind
            || kind.m_discoveryState is not (DiscoveryItemStateID.NONE or DiscoveryItemStateID.Undiscovered))
        {
            return;
        }

        kind.m_discoveryState = DiscoveryItemStateID.JustDiscoveredAndUnlockable;
        // Silences only the floating text; the kind is entered on the list either way.
        if (!obj.IsMadeForItsRecord)
            FloatingText.CreateInfoText(ScriptLocalization.Fill("Script/Info_ObjectDiscovered", kind.Name), InfoTextColorID.Green, obj);
        if (HUD_Button_Discovery.Instance is { } button)
            AudioManager.Instance.PlayAtGui(AudioManager.Instance.SFX_JustDiscoveredItem, button.SceneObject);
        AddToNewDiscoveryList(kind);
        HUDButtonSpotManager.Instance.UpdateButtonVisibility();
    }

    /// <summary>
    /// Does not look for duplicates; TryItemDiscovered keeps them out through the state.
    /// </summary>
    public static void AddToNewDiscoveryList(MatchObjectDefinition definition)
    {
        if (definition.HasChain)
            NewDiscoveryList.Add(definition);
        else
            Reports.Info($"Tried to add item to discovery list without a chain: prefab={definition.PrefabName}");
    }

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        if (def is not DiscoveryMenuDefinition record)
            return;

        m_headerChainInfo.Active = record.Type == DiscoveryMenuTypeID.ChainInfo;
        m_headerDiscovery.Active = record.Type == DiscoveryMenuTypeID.Discovery;
        m_labelChain.Text = record.Definition.ChainName;
        AddAllItems(record.Definition);
    }

    /// <summary>
    /// Appends without clearing, so the grid must be empty before: FocusScrollViewOnItem counts on
    /// a card's index being its chain position less one.
    /// </summary>
    public void AddAllItems(MatchObjectDefinition discoveredItem)
    {
        var chainName = discoveredItem.EnglishChainName;
        if (!DiscoveryChain.DiscoveryChains.TryGetValue(chainName, out var chain))
            return;

        for (var i = 0; i < chain.ChainSize; i++)
        {
            if (chain.Chain[i] is not { } member)
            {
                ErrorSink.Report(
                    $"Encountered a null instance in a DiscoveryChain where we expected to find an item. Chain: {chainName} "
                    + $"thinks it has {chain.ChainSize} items, but a null item was found at chain.Chain[i] where i={i}");
                // Cards made so far stay, but padding and focus are not set.
                return;
            }

            var card = Stage.Templates.Create(PrefabDB.kPrefabName_View_DiscoveryScrollItem, m_grid.SceneObject)!
                .Get<ScrollItem_ItemDiscovered>()!;
            card.SetInfo(member, isLastInChain: i == chain.ChainSize - 1);
            GridChildren.Add(card);
        }

        // Centres a short chain: 3 cards of 200 in a width of 1000 leave 200 on each side. With 8
        // cards the result is -300, so the existing padding stands.
        m_scrollView.Padding = Math.Max(m_scrollView.Padding, (m_scrollView.Get<Widget>()!.Width - chain.ChainSize * m_grid.CellWidth) / 2);
        _itemToFocusOn = discoveredItem;
    }

    public void ClearAllItems()
    {
        foreach (var card in GridChildren)
        {
            // A card that was never unwrapped has no drawn object to take down.
            card.m_drawnIcon_main.DrawnObj.OrNone()?.DestroyDrawnObject_UI_Icon();
            card.SceneObject.Destroy();
        }

        GridChildren.Clear();
    }

    public void CloseAndClear()
    {
        ClearAllItems();
        Hide();
    }

    public void FocusScrollViewOnItem(MatchObjectDefinition focusOn)
    {
        // A position outside the cards, such as 0, gives index -1 and no scrolling.
        if (GridChildren.ElementAtOrDefault(focusOn.ChainPosition - 1) is { } card)
            m_scrollView.CentreOn(card.SceneObject);
    }

    internal static void Reset() => NewDiscoveryList = [];

    protected override void OnEnable() => Game.NumAndroidBackButtonHandlersShowing++;

    protected override void OnStep()
    {
        // Centring waits until ScrollView_StartItemsFlushAtOrigin is gone from the view, then
        // happens once.
        if (_itemToFocusOn is not null && !m_scrollView.SceneObject.Has<ScrollView_StartItemsFlushAtOrigin>())
        {
            FocusScrollViewOnItem(_itemToFocusOn);
            _itemToFocusOn = null;
        }

        if (Game.AndroidBackButtonOrESCPressed)
        {
            // Uses up a simulated press, so the next step does not see it again.
            ConsoleCommands.TEST_SimulateAndroidBackButtonPress = false;
            CloseAndClear();
        }
    }

    /// <summary>
    /// Balances OnEnable; the floor keeps the count from going below zero.
    /// </summary>
    protected override void OnDisable() =>
        Game.NumAndroidBackButtonHandlersShowing = Math.Max(0, Game.NumAndroidBackButtonHandlersShowing - 1);
}
