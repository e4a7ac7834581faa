using System.Numerics;

namespace Quillmere.Engine.Widgets;

/// <summary>
/// Lets its object come in whenever it is shown. A dialog is built of several: the dark behind it, the book, its ribbon, then what lies on
/// it.
/// </summary>
public sealed class Entrance : Component
{
    /// <summary>From one thing that pops in to the next.</summary>
    private const float Stagger = 0.04f;

    private Vector3 _scale;
    private float _opacity;
    private float _height;
    private float _seconds;
    private bool _isOver = true;

    public EntranceStyle Style { get; set; }

    /// <summary>The place in the row of things that pop in one after another, from 0.</summary>
    public int Turn { get; set; }

    private float Length => Style switch { EntranceStyle.Fade => 0.15f, EntranceStyle.Grow => 0.28f, _ => 0.2f };

    private float Share => Math.Clamp(_seconds / Length, 0, 1);

    private float Delay => Style switch { EntranceStyle.Drop => 0.06f, EntranceStyle.Pop => 0.2f + Turn * Stagger, _ => 0 };

    /// <summary>What has to be laid out while it comes in takes the room that it will need.</summary>
    internal static Vector3 FinalScaleOf(SceneObject node) =>
        node.Get<Entrance>() is { _isOver: false } entrance ? entrance._scale : node.LocalScale;

    protected override void OnEnable()
    {
        _scale = SceneObject.LocalScale;
        _opacity = Get<Widget>()?.Opacity ?? 1;
        _height = 0;
        _seconds = -Delay;
        _isOver = false;
        if (Style == EntranceStyle.Fade)
        {
            var (frame, seconds) = Stage.Widgets.LastDark;
            _seconds = frame == Stage.Frame ? seconds : 0;
            Stage.Widgets.Dark = this;
        }

        if (Style == EntranceStyle.Drop)
            Get<Widget>()?.UpdateAnchors(); // the first place that a widget takes would swallow the way that is still to go
        Show(Share);
    }

    protected override void OnStep()
    {
        if (_isOver)
            return;

        _seconds += Stage.Clock.UnscaledDelta;
        _isOver = _seconds >= Length;
        Show(Share);
    }

    /// <summary>Hidden half-way, the object must not begin its next entrance from there.</summary>
    protected override void OnDisable()
    {
        _isOver = true;
        Show(1);
        if (Style != EntranceStyle.Fade)
            return;

        Stage.Widgets.LastDark = (Stage.Frame, _seconds);
        if (Stage.Widgets.Dark == this)
        {
            Stage.Widgets.Dark = null; // or the scene that it belongs to would stay in memory
        }
        else if (Stage.Widgets.Dark is { _isOver: false } next)
        {
            next._seconds = MathF.Max(next._seconds, _seconds);
            next.Show(next.Share);
        }
    }

    private static float Bounce(float from, float t)
    {
        const float Peak = 1.04f;
        const float PeakTime = 0.6f;
        if (t >= PeakTime)
            return Peak + (1 - Peak) * (t - PeakTime) / (1 - PeakTime);

        var left = 1 - t / PeakTime;
        return Peak + (from - Peak) * left * left;
    }

    private void Show(float t)
    {
        switch (Style)
        {
            case EntranceStyle.Fade when Get<Widget>() is { } widget:
                widget.Opacity = _opacity * t;
                break;
            case EntranceStyle.Grow:
                SceneObject.LocalScale = _scale * new Vector3(new Vector2(Bounce(0.8f, t)), 1);
                break;
            case EntranceStyle.Pop:
                Get<Widget>()?.Opacity = t > 0 ? _opacity : 0;
                SceneObject.LocalScale = _scale * new Vector3(new Vector2(Bounce(0.01f, t)), 1);
                break;
            case EntranceStyle.Drop:
                var height = 40 * (1 - t) * (1 - t);
                SceneObject.LocalPosition += new Vector3(0, height - _height, 0);
                _height = height;
                break;
        }
    }
}
