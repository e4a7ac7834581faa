/*
 * Switches a target object on or off from two conditions: no death on the land, and no low
 * quality. The two death handlers store the state in _isDead, and UpdateTarget works out the
 * result from it.
 */
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>Shows an effect only on living land.</summary>
public sealed class Component_VfxToggler : Component
{
    public DrawnObject? drawnObject;
    public SceneObject? target;

    private bool _isDead;

    public static bool lowQuality => Game.IsOnLowQuality;

    protected override void OnCreate()
    {
        drawnObject ??= SceneObject.Get<DrawnObject>();
        UpdateTarget();
    }

    public void OnDeathAdded(DrawnObject drawnObj, Component_FilledWithDeath death) => SetDead(true);

    public void OnDeathRemoved(DrawnObject drawnObj) => SetDead(false);

    private void SetDead(bool isDead)
    {
        _isDead = isDead;
        UpdateTarget();
    }

    /// <summary>
    /// Quality is read only here, so a change of it shows when death next comes or goes. Without a
    /// living target nothing happens.
    /// </summary>
    private void UpdateTarget() => target.OrNone()?.Active = !_isDead && !lowQuality;
}
