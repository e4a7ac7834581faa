using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Timelines;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>Plays the clips "Tap" and "Destroy" of a tower.</summary>
public sealed class Component_RivedirTower_Anim : Component
{
    public Timeline animator = null!;

    /// <summary>So that towers don't sway in step.</summary>
    protected override void OnStart() => animator.Skip(Globals.RandomFloat());

    public void PlayTapAnim() => animator.Play("Tap");

    public void PlayDestroyAnim()
    {
        animator.Play("Destroy");
        AudioManager.Instance.Play(AudioManager.Instance.SFX_RivedirTowerDestroyed);
    }
}
