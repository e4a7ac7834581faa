/*
 * Names the easing curves for templates and callers of Tween, with numbers equal to those of Ease
 * so that Tween.Run can cast from one to the other without a table.
 */
using Quillmere.Engine.Motion;

namespace Quillmere.Effects;

/// <summary>Templates store the numbers, which are those of <see cref="Ease"/>.</summary>
public enum TweenEaseID
{
    /// <summary>
    /// Each number is taken from Ease by name, so renumbering there carries over to here, but would
    /// also change what a number already stored in a template means.
    /// </summary>
    EaseInQuad = Ease.InQuad, EaseOutQuad = Ease.OutQuad, EaseInOutQuad = Ease.InOutQuad,
    EaseInCubic = Ease.InCubic, EaseOutCubic = Ease.OutCubic, EaseInOutCubic = Ease.InOutCubic,
    EaseInQuart = Ease.InQuart, EaseOutQuart = Ease.OutQuart, EaseInOutQuart = Ease.InOutQuart,
    EaseInQuint = Ease.InQuint, EaseOutQuint = Ease.OutQuint, EaseInOutQuint = Ease.InOutQuint,
    EaseInSine = Ease.InSine, EaseOutSine = Ease.OutSine, EaseInOutSine = Ease.InOutSine,
    EaseInExpo = Ease.InExpo, EaseOutExpo = Ease.OutExpo, EaseInOutExpo = Ease.InOutExpo,
    EaseInCirc = Ease.InCirc, EaseOutCirc = Ease.OutCirc, EaseInOutCirc = Ease.InOutCirc,
    Linear = Ease.Linear, Spring = Ease.Spring,
    EaseInBounce = Ease.InBounce, EaseOutBounce = Ease.OutBounce, EaseInOutBounce = Ease.InOutBounce,
    EaseInBack = Ease.InBack, EaseOutBack = Ease.OutBack, EaseInOutBack = Ease.InOutBack,
    EaseInElastic = Ease.InElastic, EaseOutElastic = Ease.OutElastic, EaseInOutElastic = Ease.InOutElastic,
    Punch = Ease.Punch,
}
