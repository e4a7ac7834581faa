using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Particles;
using Quillmere.Engine.Texts;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Flow;

/// <summary>Makes scene objects and changes whole trees of them.</summary>
public sealed partial class Globals
{
    /// <summary>Turns a picture into a silhouette.</summary>
    public static Material HSV_BLACK_Material => _state.BlackMaterial;

    /// <summary>A new object at the origin; none, and a report, without a template.</summary>
    public static SceneObject? CreateFromGameObject(Template? template) => CreateFromPrefabAt(template, Vector3.Zero);

    public static SceneObject? CreateFromPrefab(string name) => CreateFromGameObject(PrefabDB.GetPrefab(name));

    public static SceneObject? CreateFromPrefabAt(Template? template, Vector3 position)
    {
        if (template is not null)
            return Stage.Current.Templates.Create(template.Name, position);

        ErrorSink.Report(
            "Trying to create from a prefab that is null! Oh Noes! (Yes, you are passing in NULL to a Globals::Create call)");
        return null;
    }

    /// <summary>Unlike the other form, the object is created at the origin and moved afterwards.</summary>
    public static SceneObject? CreateFromPrefabAt(string name, Vector3 position)
    {
        var created = CreateFromPrefab(name);
        created?.Position = position;
        return created;
    }

    public static SceneObject? CreateNewRoot() => CreateFromPrefab(PrefabDB.kPrefabName_Root);

    /// <summary>An effect below an object, drawn in front of a widget.</summary>
    public static SceneObject? CreateParticlesOverUI(string particlesPrefabName, Widget uiToCreateParticlesOver,
        SceneObject parentParticlesTo)
    {
        if (CreateFromPrefab(particlesPrefabName) is not { } particles)
            return null;

        particles.SetLayer(uiToCreateParticlesOver.SceneObject.Layer);
        particles.SetParent(parentParticlesTo);
        particles.LocalPosition = Vector3.Zero;
        particles.Add<Component_RenderQueueModifier>().Init(uiToCreateParticlesOver, RenderQueueModifierID.FRONT);
        return particles;
    }

    /// <summary>An effect in the world that stays over a part of the interface.</summary>
    public static SceneObject? CreateUIParticles(string particlePrefabName, SceneObject uiToAttachTo)
    {
        const int LayerOverWidgets = 6;
        var particles = CreateFromPrefabAt(particlePrefabName, GuiManager.GetUIParticleWorldSpacePositionOfGUI(uiToAttachTo));
        particles?.SetLayer(LayerOverWidgets);
        particles?.Add<Component_FollowUITarget>().Init(particles, uiToAttachTo);
        return particles;
    }

    public static void RemoveAllParticleSystemsFrom(SceneObject obj)
    {
        foreach (var particles in obj.GetAllBelow<ParticleSystem>(includeInactive: true))
            particles.SceneObject.Destroy();
    }

    /// <summary>The loot table of that name, made when needed; none for an empty name.</summary>
    public static LootTable? TryGetLoot(string lootName) => lootName.Length > 0 ? LootTable.GetLoot_CreateIfNecessary(lootName) : null;

    /// <summary>The box around all pictures and texts below an object. One that is inactive counts as a unit cube at the origin.</summary>
    public static Bounds GetTotalBounds(SceneObject obj) =>
        Unite(obj,
            obj.GetAllBelow<Renderer>().Where(static r => r is SpriteRenderer or TextRenderer or GroundTile).Select(static r => r.Bounds));

    /// <summary>The same around the areas by which the objects are picked.</summary>
    public static Bounds GetTotalColliderBounds(SceneObject obj) => Unite(obj, obj.GetAllBelow<Area>().Select(static a => a.Bounds));

    public static void SetVisibility(SceneObject obj, VisibilityID visibility)
    {
        foreach (var renderer in obj.GetAllBelow<SpriteRenderer>())
            renderer.Enabled = visibility == VisibilityID.Visible;
    }

    public static void SetLayerOnAll(SceneObject obj, int layer) => obj.SetLayer(layer);

    public static void SetSortingLayerOnAll(SceneObject root, string sortingLayerName, SortOrderTransferTypeID sortOrderRemapType)
    {
        const float DepthOfAnOrder = 0.5f;
        var renderers = root.GetAllBelow<SpriteRenderer>(includeInactive: true);
        var lift = sortOrderRemapType == SortOrderTransferTypeID.RemapTo1AsMinimum && renderers.Count > 0
            ? Math.Max(1 - renderers.Min(static r => r.SortingOrder), 0)
            : 0;
        foreach (var renderer in renderers)
        {
            renderer.SortingLayer = sortingLayerName;
            renderer.SortingOrder += lift;
            if (sortOrderRemapType == SortOrderTransferTypeID.CollapseToZ)
            {
                renderer.SceneObject.Position -= new Vector3(0, 0, renderer.SortingOrder * DepthOfAnOrder);
                renderer.SortingOrder = 0;
            }
        }
    }

    /// <summary>Answers the material that the first renderer had, to give it back later.</summary>
    public static Material? SetMaterialOnAll(SceneObject replaceOn, Material targetMaterial, MaterialTypeID materialTypeToReturn,
        MaterialTypeID materialTypeToSet)
    {
        var renderers = replaceOn.GetAllBelow<SpriteRenderer>(includeInactive: true);
        var before = renderers.Count == 0 ? null : materialTypeToReturn == MaterialTypeID.InstancedMaterial
            ? renderers[0].Material
            : renderers[0].SharedMaterial;
        foreach (var renderer in renderers)
        {
            if (materialTypeToSet == MaterialTypeID.InstancedMaterial)
                renderer.Material = targetMaterial;
            else
                renderer.SharedMaterial = targetMaterial;
        }

        return before;
    }

    /// <summary>
    /// Scales an object so that the larger side of its own picture measures that much; one without a size gets the scale 1.
    /// </summary>
    public static void SetLocalScaleToXOnLargestSide(SceneObject obj, float largestSideTargetSize)
    {
        var size = obj.Get<Renderer>()?.Bounds.Size ?? default;
        if (size.X == 0 || size.Y == 0)
        {
            obj.LocalScale = Vector3.One;
            return;
        }

        var factor = largestSideTargetSize / MathF.Max(size.X, size.Y);
        obj.LocalScale = InfinityAndNaNCheck(obj.LocalScale * new Vector3(factor, factor, 1));
    }

    /// <summary>Reports a vector with parts that are no numbers, and sets those to 0.</summary>
    public static Vector3 InfinityAndNaNCheck(Vector3 v)
    {
        if (float.IsFinite(v.X) && float.IsFinite(v.Y) && float.IsFinite(v.Z))
            return v;

        ErrorSink.Report($"Found vector with NaN or Infinity:{v}");
        return new Vector3(FiniteOr0(v.X), FiniteOr0(v.Y), FiniteOr0(v.Z));
    }

    public static Vector2 InfinityAndNaNCheck(Vector2 v)
    {
        if (float.IsFinite(v.X) && float.IsFinite(v.Y))
            return v;

        ErrorSink.Report($"Found vector with NaN or Infinity:{v}");
        return new Vector2(FiniteOr0(v.X), FiniteOr0(v.Y));
    }

    /// <summary>The direct children; none when there are none.</summary>
    public static SceneObject[]? GetChildren(SceneObject? parent) => parent is { Children.Count: > 0 } ? [.. parent.Children] : null;

    /// <summary>In pixels.</summary>
    public static Vector3 GetScreenCenter_Screenpace() => GuiManager.GetScreenCenterInScreenSpace();

    public static Vector3 GetScreenCenter_WorldSpace() => GuiManager.GetScreenCenterInWorldSpace();

    private static float FiniteOr0(float f) => float.IsFinite(f) ? f : 0;

    private static Bounds Unite(SceneObject obj, IEnumerable<Bounds> bounds)
    {
        if (!obj.IsActiveInScene)
            return Bounds.Around(Vector3.Zero, Vector3.One);

        Bounds? total = null;
        foreach (var box in bounds)
            total = total?.Union(box) ?? box;
        if (total is null)
            ErrorSink.Report("Trying to get the bounds of something with no sprite or mesh renderers: " + obj.Name);
        return total ?? default;
    }

    private sealed partial class State
    {
        public readonly Material BlackMaterial = new() { Value = 0 };
    }
}
