using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Boards;

// Board objects in the interface, meters over them, and the flight to the interface.
public partial class DrawnObject
{
    /// <summary>Shown as an icon, or drawn only.</summary>
    public bool IsIcon { get; set; }

    public IconOptions _iconOptions { get; set; } = new();

    public SceneObject? Icon_SuperRootForAnchor { get; set; }

    public Component_ObjectContainer? ObjContainer { get; set; }

    public Component_ProgressMeter? m_meter { get; set; }

    public Timer? m_meterTimeout { get; set; }

    /// <summary>The part of the interface to which the object flies.</summary>
    public SceneObject? m_uiTarget { get; set; }

    /// <summary>Called when the object arrives there; it has to end the flight.</summary>
    public Action? m_hitUICallback { get; set; }

    public bool HasProgressMeter => m_meter.IsAlive();

    /// <summary>Shows a kind in the interface; the icon of the same kind that is there already is used again.</summary>
    [Pending]
    public static DrawnObject? CreateIcon_ForView(string prefabName, Component_View_DrawnObjectIcon container, bool anchorToBottomOfBounds,
        bool removeParticleSystems = false, RenderQueueModifierID renderQueueModifier = RenderQueueModifierID.FRONT, bool changeSortingLayer = true,
        SortOrderTransferTypeID sortOrderRemapType = SortOrderTransferTypeID.CollapseToZ) => null;

    [Pending]
    public static DrawnObject? CreateIcon_ForView(string prefabName, IconOptions options) => null;

    /// <summary>An icon among the things of the world; an unknown name gives a placeholder.</summary>
    public static DrawnObject? CreateIcon_ForInWorld(string prefabName)
    {
        var icon = MatchObjectDefinition.Definitions.ContainsKey(prefabName) ? Create(prefabName) : CreateTemporaryObject(prefabName, 1, 1, originalDef: null);
        icon?.InitAsIcon(new IconOptions { renderQueueModifier = RenderQueueModifierID.FRONT, sortOrderRemapType = SortOrderTransferTypeID.LeaveAlone });
        return icon;
    }

    /// <param name="barPrefabName">The template of the bar.</param>
    /// <param name="searchForLabelToUpdate">The bar has a label.</param>
    /// <param name="verticalOffset">Above the object's top.</param>
    /// <param name="overrideRelativePosition">What the bar follows instead of the root.</param>
    [Pending]
    public Component_ProgressMeter? AttachProgressBar(string barPrefabName, bool searchForLabelToUpdate, float verticalOffset, SceneObject? overrideRelativePosition) => null;

    [Pending]
    public void DetachProgressBar() { }

    public Component_ProgressMeter? GetProgressBar() => m_meter;

    [Pending]
    public void TryShowHealthMeter() { }

    [Pending]
    public void UpdateHealthMeter() { }

    public void ClearLabel() => SetLabel("");

    /// <summary>Hangs an effect on the object.</summary>
    [Pending]
    public void AttachParticles(Template? particlesPrefab, float particleZPush) { }

    [Pending]
    public void TryFlyToUIAtScreenLocation(SceneObject uiTarget, Action? hitUICallback) { }

    /// <summary>How an icon is shown.</summary>
    public sealed record IconOptions
    {
        public Component_View_DrawnObjectIcon? container;
        public bool anchorToBottomOfBounds;
        public bool removeParticleSystems;
        public bool changeSortingLayer;
        public RenderQueueModifierID renderQueueModifier;
        public SortOrderTransferTypeID sortOrderRemapType;
    }
}
