/*
 * Carries an item's icon down through the camp: from UpBound to a halt a little above the target,
 * and then on until it falls below DownBound and is destroyed. Initialize sets the place, speed
 * and halt and hangs the icon on the holder; OnStep does the moving. The timer _stop divides the
 * two stretches, since it runs only at the halt and lets the parachute go once it is done.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Inputs;
using Quillmere.Features.MagicMerchant;
using Quillmere.Flow;

namespace Quillmere.Features.SetOf3;

/// <summary>Sinks to the thing that its load would merge with, hangs over it for a while, and sinks on out of sight.</summary>
public sealed class UIParachute : Component
{
    public const float UpBound = 45;
    public const float DownBound = -25;

    private const float Threshold = 0.05f;
    private const int LoadSortingOrder = 21;
    private static readonly Vector2 _windDirection = new(0, -1);
    private static readonly Vector2 _offset = new(0.5f, 1.5f);

    public SceneObject itemHolder = null!;

    private readonly Timer _stop = new();
    private DrawnObject? _thing;
    private DrawnObject? _load;
    private float _speed;
    private float _stopHeight;

    public void Initialize(float speed, MerchantItem item, Vector2 target, float stopTime)
    {
        Reports.Info($"Merchant No = {item},\nItem name = {item.PrefabName},\nItem cost = {item.Cost}");
        var destination = target + _offset;
        (_thing, _speed, _stopHeight) = (Get<DrawnObject>()!, speed, destination.Y);
        _thing.SetRootPosition(destination with { Y = UpBound });
        _stop.Set(stopTime);
        // Without an icon the parachute still sinks, with nothing hanging from it.
        if ((_load = DrawnObject.CreateIcon_ForInWorld(item.PrefabName))?.m_root is not { } root)
            return;

        root.SetParent(itemHolder, keepPlace: false);
        root.LocalPosition = new Vector3(0, -0.5f, 0);
        // The load is only a picture, so its areas are switched off and cannot take a tap meant
        // for the parachute.
        foreach (var area in root.GetAllBelow<Area>())
            area.Enabled = false;
        foreach (var sprite in root.GetAllBelow<SpriteRenderer>())
            (sprite.SortingLayer, sprite.SortingOrder) = (Get<SpriteRenderer>()!.SortingLayer, LoadSortingOrder);
    }

    protected override void OnStep()
    {
        // A pause also holds the halt timer, so no waiting time is lost.
        if (Game.IsSimulationPaused || !_thing.IsAlive())
            return;

        // A target at height 3 gives a stop height of 4.5, so the halt begins below 4.55. Once the
        // timer is done this condition stays false and the sinking resumes.
        if (_thing.Y - _stopHeight < Threshold && !_stop.Done)
            _stop.Update(Stage.Clock.Delta);
        else
            _thing.MoveRootPositionAtSpeedInDirection(_windDirection, _speed);
        _thing.UpdateZ(forceUpdate: true); // an idle thing keeps its depth, and all below it would take its taps
        _thing.Definition.Draggable = _stop.Done;
        if (_thing.Y < DownBound)
            _thing.DestroyDrawnObject();
    }

    protected override void OnDestroy() => _load?.m_destroyedProperly = true; // it goes with its holder
}
