/*
 * Leads the renderer's opacity from the present value to the given one, or from the given one back
 * to the present. Both ends are noted when the glide begins, so a delay comes before either is
 * read.
 */
using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Motion;

/// <summary>Changes the opacity of what an object shows, and with a widget that of everything below it.</summary>
internal sealed class Fade(SceneObject target, float opacity, bool isFrom, in Pace pace)
    : Glide(target, isFrom ? "FadeFrom" : "FadeTo", pace)
{
    private readonly float _opacity = opacity;
    private Renderer? _renderer;
    private float _from;
    private float _to;

    protected override void TakeStart()
    {
        _renderer = Target!.Get<Renderer>();
        var now = _renderer?.Opacity ?? 1;
        (_from, _to) = isFrom ? (_opacity, now) : (now, _opacity);
        // Sets the first opacity at once; otherwise a fade from a value would show the old one
        // until its first step.
        Show(0);
    }

    protected override void Show(float time)
    {
        var done = Pace.Ease.At(time);
        if (_renderer.IsAlive())
            _renderer.Opacity = done == 1 ? _to : _from + (_to - _from) * done;
    }

    protected override bool HasSameGoal(Glide other) => other is Fade fade && fade._opacity == _opacity;
}
