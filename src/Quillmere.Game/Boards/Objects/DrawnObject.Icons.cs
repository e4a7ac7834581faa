using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Boards;

// Board objects in the interface, and the flight there.
public partial class DrawnObject
{
    /// <summary>Shown as an icon, or drawn only.</summary>
    public bool IsIcon { get; set; }

    public IconOptions _iconOptions { get; set; } = new();

    public SceneObject? Icon_SuperRootForAnchor { get; set; }

    public Component_ObjectContainer? ObjContainer { get; set; }

    /// <summary>The part of the interface to which the object flies.</summary>
    public SceneObject? m_uiTarget { get; set; }

    /// <summary>Called when the object arrives there; it has to end the flight.</summary>
    public Action? m_hitUICallback { get; set; }

    /// <summary>Shows a kind in the interface; the icon of the same kind that is there already is used again.</summary>
    public static DrawnObject? CreateIcon_ForView(string prefabName, Component_View_DrawnObjectIcon container, bool anchorToBottomOfBounds,
        bool removeParticleSystems = false, RenderQueueModifierID renderQueueModifier = RenderQueueModifierID.FRONT,
        bool changeSortingLayer = true,
        SortOrderTransferTypeID sortOrderRemapType = SortOrderTransferTypeID.CollapseToZ) => CreateIcon_ForView(prefabName, new IconOptions
        {
            container = container,
            anchorToBottomOfBounds = anchorToBottomOfBounds,
            removeParticleSystems = removeParticleSystems,
            renderQueueModifier = renderQueueModifier,
            changeSortingLayer = changeSortingLayer,
            sortOrderRemapType = sortOrderRemapType,
        });

    public static DrawnObject? CreateIcon_ForView(string prefabName, IconOptions options)
    {
        var shown = options.container!.SceneObject.GetAllBelow<DrawnObject>(includeInactive: true);
        if (shown.Count > 1)
            ErrorSink.Report(
                $"There are multiple Drawn Objects under an View_DrawnObjectIcon! Including this first one: {shown[0]}");
        if (shown.Count > 0)
        {
            if (shown[0].Definition?.PrefabName == prefabName)
                return shown[0];
            shown[0].DestroyDrawnObject_UI_Icon();
        }

        var icon = CreateForShow(prefabName);
        icon?.PutInto(options);
        return icon;
    }

    /// <summary>An icon among the things of the world; an unknown name gives a placeholder.</summary>
    public static DrawnObject? CreateIcon_ForInWorld(string prefabName)
    {
        var icon = CreateForShow(prefabName);
        icon?.InitAsIcon(
            new IconOptions { renderQueueModifier = RenderQueueModifierID.FRONT, sortOrderRemapType = SortOrderTransferTypeID.LeaveAlone });
        return icon;
    }

    /// <summary>Hangs an effect on the object.</summary>
    public void AttachParticles(Template? particlesPrefab, float particleZPush)
    {
        if (particlesPrefab is null)
            return;

        var place = SceneObject.Position;
        Globals.CreateFromPrefabAt(particlesPrefab, place with { Z = GetProperZDepth() + particleZPush })?.SetParent(m_root);
    }

    /// <summary>Sends the object to a part of the interface, unless others have plans for it.</summary>
    /// <param name="uiTarget">It can be changed on the way.</param>
    /// <param name="hitUICallback">Has to end the flight; without one the object dies there.</param>
    public void TryFlyToUIAtScreenLocation(SceneObject uiTarget, Action? hitUICallback)
    {
        if (State is not (MatchStateID.Idle or MatchStateID.SwoopingToCell or MatchStateID.SwoopingToOffGridLocation
            or MatchStateID.PostSwoopStillSelected or MatchStateID.ReservedForMatchRecheck or MatchStateID.FlyingToUI))
            return;

        (m_uiTarget, m_hitUICallback) = (uiTarget, hitUICallback);
        SetMatchState(MatchStateID.FlyingToUI);
        ClearMatchPartners();
        SceneObject.GetOrAdd<InHand>().Enabled = true;
    }

    private static DrawnObject? CreateForShow(string prefabName) =>
        MatchObjectDefinition.Definitions.ContainsKey(prefabName)
            ? Create(prefabName)
            : CreateTemporaryObject(prefabName, 1, 1, originalDef: null);

    private void PutInto(IconOptions options)
    {
        InitAsIcon(options);
        var container = options.container!;
        if (options.removeParticleSystems)
            Globals.RemoveAllParticleSystemsFrom(m_root!);
        Globals.SetLayerOnAll(m_root!, container.SceneObject.Layer);
        if (options.changeSortingLayer)
            Globals.SetSortingLayerOnAll(m_root!, SortingLayers.Default, options.sortOrderRemapType);

        var anchor = Globals.CreateNewRoot()!;
        anchor.Name = "SuperRootForAnchor";
        Icon_SuperRootForAnchor = anchor;
        Globals.SetVisibility(m_root!, VisibilityID.Invisible); // until the container has placed it
        m_root!.SetParent(anchor);
        anchor.SetParent(container.SceneObject);
        m_root.Position = Vector3.Zero;
        m_root.LocalScale = Vector3.One;
        container.AttachDrawnObject(this, options.anchorToBottomOfBounds, options.renderQueueModifier);

        if (m_baseAnimComponent is not { } sway)
            return;

        SceneObject.Add<Component_LocalPositionFixer>();
        sway.m_pullOverallMovementScaleFactorFromRoot = true;
    }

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
