using Quillmere.Engine.Drawing;

namespace Quillmere.Engine.Motion;

/// <summary>Changes the colour of what an object shows, or its opacity alone.</summary>
/// <param name="target">The object with the renderer.</param>
/// <param name="kind">"FadeTo", "FadeFrom" or "ColourTo".</param>
/// <param name="goal">Where the colour goes, or where it comes from.</param>
/// <param name="isOpacity">Only the goal's opacity counts.</param>
/// <param name="isFrom">Begins at the goal and leads back to the present colour.</param>
/// <param name="pace">Time, curve and name.</param>
internal sealed class ColourGlide(SceneObject target, string kind, Colour goal, bool isOpacity, bool isFrom, in Pace pace) : Glide(target, kind, pace)
{
    private readonly Colour _goal = goal;
    private Renderer? _renderer;
    private Colour _from;
    private Colour _to;

    protected override void TakeStart()
    {
        _renderer = Target!.Get<Renderer>();
        if (_renderer is null)
        {
            Reports.Warning($"\"{Target!.Name}\" shows nothing whose colour could change.");
            return;
        }

        (_from, _to) = (_renderer.Colour, _goal);
        if (isFrom)
            (_from, _to) = (_to, _from);
        Show(0);
    }

    protected override void Show(float time)
    {
        if (!_renderer.IsAlive())
            return;

        var colour = Colour.Lerp(_from, _to, Pace.Ease.At(time));
        _renderer.Colour = isOpacity ? _renderer.Colour.WithAlpha(colour.A) : colour;
    }

    protected override bool HasSameGoal(Glide other) => other is ColourGlide colour && colour._goal == _goal;
}
