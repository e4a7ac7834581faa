using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>The book of all things that the player has found, open at one chain.</summary>
public sealed partial class Menu_ItemsDiscovered : Component, IModalDialog
{
    public Label m_labelChain = null!;
    public SceneObject m_grid = null!;

    /// <summary>Enters the kind of an object when it is the first one.</summary>
    [Pending]
    public static void TryItemDiscovered(DrawnObject obj) { }

    /// <summary>Shows the kind as new, with a gift that has not been fetched.</summary>
    [Pending]
    public static void AddToNewDiscoveryList(MatchObjectDefinition definition) { }

    /// <summary>Shows the chain up to the next kind. What the player has found is not kept yet.</summary>
    [Pending]
    public void InitFromDefinition(ModalDialogDefinition def)
    {
        if (def is not DiscoveryMenuDefinition { Definition: var shown } || !DiscoveryChain.DiscoveryChains.TryGetValue(shown.EnglishChainName, out var chain))
            return;

        m_labelChain.Text = shown.ChainName;
        for (var i = 0; i < chain.ChainSize; i++)
            if (chain.Chain[i] is { } member && Globals.CreateFromPrefab("View_ItemDiscovered_Scroll_Item") is { } card)
            {
                card.SetParent(m_grid, keepPlace: false);
                var isKnown = i <= shown.ChainPosition;
                card.FindBelow<Label>()!.Text = isKnown ? member.Name : "";
                card.Find("Unknown")!.Active = !isKnown;
                if (isKnown)
                    DrawnObject.CreateIcon_ForView(member.PrefabName, card.FindBelow<Component_View_DrawnObjectIcon>()!, anchorToBottomOfBounds: false);
            }
    }

    public void CloseAndClear() => Get<Component_View_UITransition>()?.Hide();

    /// <summary>What the player has not looked at yet.</summary>
    [Pending]
    public static List<MatchObjectDefinition> NewDiscoveryList => [];
}
