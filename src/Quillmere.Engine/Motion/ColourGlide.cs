/*
 * Blends the renderer's colour from the one it has when the glide begins, after any delay, to the
 * goal. Without a renderer the glide still runs its time and shows nothing. A renderer lost on the
 * way is left alone.
 */
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Motion;

/// <summary>Changes the colour of what an object shows.</summary>
internal sealed class ColourGlide(SceneObject target, Colour goal, in Pace pace) : Glide(target, "ColourTo", pace)
{
    private readonly Colour _goal = goal;
    private Renderer? _renderer;
    private Colour _from;

    protected override void TakeStart()
    {
        _renderer = Target!.Get<Renderer>();
        _from = _renderer?.Colour ?? _goal;
    }

    protected override void Show(float time)
    {
        if (_renderer.IsAlive())
            _renderer.Colour = Colour.Lerp(_from, _goal, Pace.Ease.At(time));
    }

    protected override bool HasSameGoal(Glide other) => other is ColourGlide colour && colour._goal == _goal;
}
