using System.Numerics;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>Lets a dragon in a film drift; each begins a little later than the others.</summary>
public sealed class RunAnimDragonForFilm : Component
{
    public float time = 1;
    public float xDisplacement;
    public float yDisplacement;
    public TweenLoopID loopType = TweenLoopID.None;
    public TweenEaseID m_PosEase = TweenEaseID.EaseInOutQuad;

    protected override void OnStart() => Stage.Motions.MoveBy(
        SceneObject,
        new Vector3(xDisplacement, yDisplacement / 2, 0),
        Tween.Run("BaseAnimTween", time, loopType, m_PosEase) with { Delay = Globals.Random(0.1f, 0.4f) });
}
