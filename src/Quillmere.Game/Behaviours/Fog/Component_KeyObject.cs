/*
 * Darkens a board object's own sprite and those of its direct children on creation, hangs an
 * indicator marker above it and removes its areas, so that it can only be looked at. The marker is
 * a drawn object of its own, so this component keeps its indicator and passes state changes on to
 * it. Where no indicator could be made, those calls do nothing. When the silhouette is destroyed,
 * it takes the marker with it.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>Makes a board object the silhouette of the key that a keyhole waits for.</summary>
public sealed class Component_KeyObject : Component
{
    private const float Gap = 0.4f;
    private const float InFront = -2;

    private static readonly Colour _shadow = new(0, 0, 0, 0.5f);

    public DrawnObject drawnObject = null!;

    private Component_KeyIndicator? _indicator;

    public Component_KeyIndicator? KeyIndicator => _indicator.OrNone();

    public void MakeDead() => KeyIndicator?.MakeDead();

    public void MakeAlive() => KeyIndicator?.MakeAlive();

    /// <summary>The right key stands on the keyhole.</summary>
    public void ValidUnlockPending() => KeyIndicator?.ValidUnlockPending();

    public void ValidUnlockPending_Ended() => KeyIndicator?.ValidUnlockPending_Ended();

    protected override void OnCreate()
    {
        SetupSilhouetteVisuals();
        CreateIndicator(Get<DrawnObject>()!);
        // Copied to an array first, because destroying an area may change the component list that
        // is being walked.
        foreach (var area in SceneObject.Components.OfType<Area>().ToArray())
            area.Destroy(); // it can't be touched
    }

    protected override void OnDestroy()
    {
        // While the scene changes or the game shuts down, the marker is left alone. The liveness
        // check covers a marker that went before its silhouette.
        if (!Game.IsChangingScenes && !Game.IsShuttingDown && _indicator.IsAlive() && _indicator.Get<DrawnObject>() is { } marker)
            marker.DestroyDrawnObject();
    }

    /// <summary>What lies deeper than the direct children keeps its colours.</summary>
    private void SetupSilhouetteVisuals()
    {
        Get<SpriteRenderer>()?.Colour = _shadow;
        foreach (var child in SceneObject.Children)
            child.Get<SpriteRenderer>()?.Colour = _shadow;
    }

    private void CreateIndicator(DrawnObject silhouette)
    {
        if (DrawnObject.Create(PrefabDB.kPrefabName_CloudDungeon_Key) is not { m_root: { } marker } created
            || silhouette.m_root is not { } root)
            return;

        // Measured before the light is hung under the root, so that the light can't raise the top.
        var top = TopOf(silhouette, root);
        // With a top at 2, the marker stands at 2.4, and its Z is 2 less than the silhouette's.
        marker.Position = new Vector3(silhouette.X, top + Gap, silhouette.Z + InFront);
        _indicator = created.Get<Component_KeyIndicator>();
        // The indicator copies the picture but not the colour, so the shadow tint set earlier
        // doesn't reach it.
        if (Get<SpriteRenderer>() is { Picture: not null } drawing)
            _indicator?.ShowWanted(drawing);
        if (Globals.CreateFromPrefabAt("KeyholeLight", root.Position) is { } light)
            light.SetParent(root);
    }

    /// <summary>Measured upright, however the object leans just now.</summary>
    private static float TopOf(DrawnObject silhouette, SceneObject root)
    {
        // The lean is taken out only for the measurement and put back before returning, so the
        // object keeps its pose.
        var angles = silhouette.SceneObject.LocalAngles;
        silhouette.SceneObject.LocalAngles = Vector3.Zero;
        var top = Globals.GetTotalBounds(root).Max.Y;
        silhouette.SceneObject.LocalAngles = angles;
        return top;
    }
}
