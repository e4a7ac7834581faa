using System.Numerics;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Content;

namespace Quillmere.Boards;

// Creation by name, the set-up at creation, and the initialisation before the first frame.
public partial class DrawnObject
{
    /// <summary>The child of the root that carries the object; animations move it, not the root.</summary>
    public SceneObject? m_localPositionAnimTarget { get; set; }

    /// <summary>The scale to which the object returns after animations; it shrinks as the object is used up.</summary>
    public Vector3 m_restingScale { get; set; } = Vector3.One;

    public Vector3 m_originalScale { get; set; } = Vector3.One;

    public Vector3 m_originalPosition { get; set; }

    /// <summary>Degrees.</summary>
    public Vector3 m_originalRotation { get; set; }

    /// <summary>From the root up to the top of the picture.</summary>
    public float m_originalHeightOffsetToTop { get; set; }

    public string m_originalSortingLayerID { get; set; } = "";

    /// <summary>Initialisation has run; it runs once.</summary>
    public bool m_initialized { get; set; }

    public bool isOriginalObjectInitialized { get; set; }

    public int m_lastHarvestTapChargeTotalForShrink { get; set; }

    public SceneObject? LocalPositionAnimTarget => m_localPositionAnimTarget;

    /// <summary>No animation holds the object away from its place, scale or rotation.</summary>
    [Pending]
    public bool AtOriginalLocalTransform => true;

    /// <summary>Makes an object that its creator still has to place.</summary>
    /// <param name="prefabName">Also the placeholder for the level's eggs.</param>
    /// <param name="particlesToAddPrefab">An effect to hang on the object.</param>
    /// <param name="particleZPush">Depth of the effect behind the object; negative is in front.</param>
    /// <returns>None when no kind has that name.</returns>
    [Pending]
    public static DrawnObject? Create(string prefabName, Template? particlesToAddPrefab = null, float particleZPush = -0.5f) => null;

    /// <summary>Makes an object at a point from which it swoops to a free block; on a full board it comes in a loot orb.</summary>
    /// <param name="prefabName">An unknown name comes in an orb too.</param>
    /// <param name="creationPoint">In the world.</param>
    /// <param name="lootOrb">Takes what the board has no room for, instead of a new orb.</param>
    /// <param name="particlesPrefab">An effect to hang on the object.</param>
    /// <param name="shakeCameraVerticalImpact">For heavy things.</param>
    /// <param name="particleZPush">Depth of the effect behind the object; negative is in front.</param>
    [Pending]
    public static DrawnObject? CreateAtPointAndSwoopToFreeCell(string prefabName, Vector2 creationPoint, LootOrb? lootOrb = null,
        Template? particlesPrefab = null, bool shakeCameraVerticalImpact = false, float particleZPush = -0.5f) => null;

    /// <summary>Runs once: before the first frame, or earlier when a loader asks for it.</summary>
    [Pending]
    public virtual void MainInitialization() { }

    [Pending]
    public void InitAsIcon(IconOptions options) { }

    [Pending]
    public void InitAsKeyhole() { }

    [Pending]
    public void InitAsDrawOnly() { }

    [Pending]
    public void SetDefinition(MatchObjectDefinition? def) { }

    [Pending]
    public void SetDefinition(string prefabName) { }

    [Pending]
    public void InitLocalDataFromDefinition_Universal() { }

    [Pending]
    public void InitLocalDataFromDefinition_InLevelOnly() { }

    [Pending]
    public void Init_TrySatisfyGoals() { }

    [Pending]
    public void TryInitTapVisualizer() { }

    [Pending]
    public void TryAddWinObjectParticles() { }

    [Pending]
    public void TryShowCreationDialog() { }

    /// <summary>Objects that shrink as they are tapped or harvested take the size for what is left.</summary>
    [Pending]
    public void RefreshShrinkScaleFromTapOrHarvest() { }
}
