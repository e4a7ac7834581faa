/*
 * Base of a camp sight that stays locked until its Feature reports that it is unlocked. Begin
 * picks the starting state: awake and in place, or dim with a meter. While locked, Refresh keeps
 * the meter current and starts Unlock once the feature is unlocked and a show may begin. Unlock
 * then plays the rise, the headline and the end of the show in timed steps, and hands Introduce to
 * EndShow.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;
using Quillmere.Interface;

namespace Quillmere.Features;

/// <summary>A sight that lies dim and sunken until the camp has dragon power enough, and then rises before the player's eyes.</summary>
public abstract class SleepingSight : CampSight
{
    public SpriteRenderer body = null!;
    public Colour lockColor = Colour.White;
    public Colour readyColor = Colour.White;

    /// <summary>
    /// The dragon power last drawn on the meter. Setting it to -1 makes the next Refresh draw
    /// again, which is how a change of language reaches the text.
    /// </summary>
    private int _powerShown = -1;

    protected bool IsLocked { get; private set; } = true;

    protected abstract IPowerLocked Feature { get; }

    /// <summary>The term of the headline at the end of the show.</summary>
    protected abstract string Headline { get; }

    public override void OnLocalize(bool Force) => _powerShown = -1;

    protected override void Begin()
    {
        IsLocked = !Feature.IsUnlocked;
        body.Colour = lockColor;
        if (IsLocked)
        {
            AttachMeter(LockMeter);
            return;
        }

        // A feature unlocked before the sight begins skips the show and goes straight to its final
        // place.
        body.SceneObject.LocalPosition = Risen;
        Wake();
    }

    protected override void Refresh()
    {
        if (!IsLocked)
            return;

        if (Feature.IsUnlocked && MayBeginShow)
        {
            // Cleared before the routine starts, so that the next Refresh returns early and cannot
            // start a second show.
            IsLocked = false;
            StartRoutine(Unlock());
        }
        else if (_powerShown != DrawnObject.TotalDragonPower)
        {
            _powerShown = DrawnObject.TotalDragonPower;
            ShowOnMeter(Feature.GetProgressbarText(), Feature.GetProgressbarValue());
        }
    }

    /// <summary>
    /// An override has to call this, or the body keeps lockColor.
    /// </summary>
    protected virtual void Wake() => body.Colour = readyColor;

    /// <summary>When the headline has gone.</summary>
    protected abstract void Introduce();

    /// <summary>
    /// Only X and Y go to zero; Z is kept, so the rise does not change the body's depth.
    /// </summary>
    private Vector3 Risen => body.SceneObject.LocalPosition with { X = 0, Y = 0 };

    private IEnumerator<Wait> Unlock()
    {
        var figure = body.SceneObject;
        BeginShow();
        yield return Wait.Glide(Stage.Motions.ScaleTo(figure, new Vector2(1.12f), new Pace(1.2f, Ease.InOutSine)));
        Thing.DetachProgressBar();
        Wake();
        // OutBack carries the figure slightly past its place before it settles.
        yield return Wait.Glide(Stage.Motions.MoveTo(figure, Risen, new Pace(0.6f, Ease.OutBack) { Local = true }));
        yield return Wait.Glide(Stage.Motions.ScaleTo(figure, Vector2.One, new Pace(0.4f, Ease.InOutSine)));
        ObjectAnim.PlayNewObjectAppear(Thing, resetToRestingScaleFirst: false);
        Cinematics?.EndCinematic(delay: 1);
        yield return Wait.Seconds(1.5f);
        InLevel_UIEventHandler.Instance.ShowVictoryAnimation(Headline);
        yield return Wait.Seconds(3);
        EndShow(Introduce);
    }
}
