using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;

namespace Quillmere.Effects;

/// <summary>Shows its picture, such as closed eyelids, for a moment now and then.</summary>
public sealed class Component_Blinker : Component
{
    private const float BlinkSeconds = 0.2f;

    private readonly Random _random = Chance.Current.NewGenerator(); // what is only seen must not change what is drawn for the game
    private Renderer? _sprite;
    private float _pauseLeft;
    private float _blinkLeft;
    private bool _isBlinking;
    private int _framesToFirstUnblink = 3;

    public void Blink() => Show(true);

    public void Unblink()
    {
        Show(false);
        (_blinkLeft, _pauseLeft) = (BlinkSeconds, NextPause());
    }

    /// <summary>For its first frames the picture stays as the template has it, so that it is measured with the rest.</summary>
    public void TryFirstUnblink()
    {
        if (--_framesToFirstUnblink <= 0)
            Unblink();
    }

    protected override void OnStart()
    {
        _sprite = (Renderer?)Get<SpriteRenderer>() ?? Get<Image>();
        if ((Get<SpriteRenderer>()?.Picture ?? Get<Image>()?.Picture) is { } picture)
            Stage.Content.Pictures.PaintAhead(Stage, picture.Name); // it stays ready between two blinks
        if (_sprite is not null)
            return;

        ErrorSink.Report("Blinker Component needs to be attached to a game object with a sprite renderer or View sprite.");
        Destroy();
    }

    protected override void OnStep()
    {
        if (_framesToFirstUnblink > 0)
            TryFirstUnblink();
        else if ((_pauseLeft -= Stage.Clock.Delta) > 0)
            return;
        else if (!_isBlinking)
            Blink();
        else if ((_blinkLeft -= Stage.Clock.Delta) <= 0)
            Unblink();
    }

    /// <summary>One in five is so short that it blinks twice.</summary>
    private float NextPause()
    {
        var (least, most) = _random.NextSingle() switch
        {
            < 3 / 15f => (0.1f, 0.2f),
            < 8 / 15f => (3f, 5f),
            _ => (10f, 12f),
        };
        return float.Lerp(least, most, _random.NextSingle());
    }

    private void Show(bool isBlinking)
    {
        _isBlinking = isBlinking;
        _sprite?.Enabled = isBlinking;
    }
}
