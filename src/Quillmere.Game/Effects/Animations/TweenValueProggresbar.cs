using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Effects;

/// <summary>Glides the progress bar of its object to a value, and writes the percentage beside it.</summary>
public sealed class TweenValueProggresbar : ValueTweener
{
    public float from = 1;
    public float to = 1;

    /// <summary>That of the glide that began last: all bars write to it.</summary>
    private static Label? _percentage;

    public Slider cachedUIProgressBar => field ??= Get<Slider>()!;

    public float Value { get => cachedUIProgressBar.Value; set => cachedUIProgressBar.Value = value; }

    public static TweenValueProggresbar Begin(SceneObject go, float duration, float to, Label? text = null)
    {
        _percentage = text;
        var tweener = Begin<TweenValueProggresbar>(go, duration);
        (tweener.from, tweener.to) = (tweener.Value, to);
        if (duration <= 0)
        {
            tweener.Sample(1, isFinished: true);
            tweener.Enabled = false;
        }

        return tweener;
    }

    public override void SetStartToCurrentValue() => from = Value;

    public override void SetEndToCurrentValue() => to = Value;

    internal static void Reset() => _percentage = null;

    protected override void OnUpdate(float factor, bool isFinished)
    {
        Value = (1 - factor) * from + factor * to;
        _percentage.OrNone()?.Text = Digits.Of((int)(Value * 100)) + " %";
    }
}
