/*
 * Moves a panel through its states: hidden, a delay if one is set, coming, visible, another delay,
 * going, hidden. Show and the hiding methods choose the next state; OnStep runs the timers by
 * Stage.Clock.Delta and moves on from there. A call that meets the panel on its way turns it back
 * with TurnBack instead of starting afresh. Going ends in Close, which waits a frame and switches
 * the container off. The container is the Widget on the same object, looked up on the first Show
 * or Hide.
 */
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>Opens a panel, which fades in, and closes it. Either can be turned back half-way.</summary>
public sealed class Component_View_UITransition : Component
{
    public float m_transInSeconds = 0.05f;
    public float m_delayTransInBySeconds;
    public float m_transOutSeconds = 0.05f;
    public float m_delayTransOutBySeconds;

    /// <summary>Hides the panel again as soon as it is fully visible.</summary>
    public bool m_triggerTransOutAfterTransIn;

    /// <summary>
    /// Only No keeps Show and Hide from asking for the sound; HideImmediate asks for it only on
    /// Yes. Close plays it without looking here.
    /// </summary>
    public YesNoUnsetID PlayPageSounds;

    /// <summary>While this panel is open, tips wait.</summary>
    public bool callOpenedOtherToptips;

    /// <summary>The page that is heard turning; there is one for all panels.</summary>
    private static SceneObject? _tempSound;

    private readonly Timer _in = new();
    private readonly Timer _out = new();
    private readonly Timer _delayIn = new();
    private readonly Timer _delayOut = new();
    /// <summary>
    /// Null until TryInitialize has succeeded. State leaves FullyHidden only after that, so OnStep
    /// can rely on it in the states that use it.
    /// </summary>
    private Widget? _container;

    public UIStateTransitionID State { get; private set; } = UIStateTransitionID.FullyHidden;

    /// <summary>False while the panel waits to come, and from the moment in which it begins to go.</summary>
    public bool IsShowing => State is UIStateTransitionID.TransitionIn or UIStateTransitionID.FullyVisible;

    /// <summary>
    /// A delay of zero or less skips the delay state.
    /// </summary>
    public bool UseDelay_TransitionIn => m_delayTransInBySeconds > 0;

    public bool UseDelay_TransitionOut => m_delayTransOutBySeconds > 0;

    public float TotalTransInTime => m_transInSeconds + m_delayTransInBySeconds;

    public float TotalTransOutTime => m_transOutSeconds + m_delayTransOutBySeconds;

    public float TotalTransTime => TotalTransInTime + TotalTransOutTime;

    public void Show() => Show(PlayPageSounds != YesNoUnsetID.No);

    public void Show(bool playOpenPageSound)
    {
        if (!TryInitialize())
            return;

        _container!.SceneObject.Active = true;
        // There is no case for a panel that is coming or visible, so a second Show neither
        // restarts the fade nor sounds.
        switch (State)
        {
            case UIStateTransitionID.FullyHidden:
                _container.Opacity = TotalTransInTime > 0 ? 0 : 1; // until the first step, which may come after the next picture
                if (UseDelay_TransitionIn)
                    Begin(UIStateTransitionID.DelayBeforeTransitionIn, _delayIn, m_delayTransInBySeconds);
                else
                    Begin(UIStateTransitionID.TransitionIn, _in, m_transInSeconds);
                if (playOpenPageSound)
                    PlayPageSound();
                break;
            case UIStateTransitionID.DelayBeforeTransitionOut:
                // The panel has not begun to go, so nothing but the state needs to change.
                State = UIStateTransitionID.FullyVisible;
                break;
            case UIStateTransitionID.TransitionOut:
                TurnBack(UIStateTransitionID.TransitionIn, _in, _out);
                break;
        }
    }

    public void Hide()
    {
        // Done before the state is looked at, and only by this method; the other ways to hide
        // leave the flag alone.
        if (callOpenedOtherToptips)
            NativeRefral.openedOtherToptips = false;
        HideWithParams(PlayPageSounds != YesNoUnsetID.No);
    }

    public void HideWithParams(bool playCloseSound) => HideWithParamsEx(playCloseSound, skipAutoTransDelay: false);

    /// <summary>Ends a delay that runs already.</summary>
    public void HideImmediate() => HideWithParamsEx(PlayPageSounds == YesNoUnsetID.Yes, skipAutoTransDelay: true);

    public void HideWithParamsEx(bool playCloseSound, bool skipAutoTransDelay)
    {
        if (!TryInitialize())
            return;

        switch (State)
        {
            case UIStateTransitionID.DelayBeforeTransitionIn:
                // Nothing has been seen yet, as Show set the opacity to 0, so the panel goes back
                // without a sound.
                State = UIStateTransitionID.FullyHidden;
                break;
            case UIStateTransitionID.TransitionIn:
                TurnBack(UIStateTransitionID.TransitionOut, _out, _in);
                break;
            case UIStateTransitionID.FullyVisible:
                if (UseDelay_TransitionOut)
                    Begin(UIStateTransitionID.DelayBeforeTransitionOut, _delayOut, m_delayTransOutBySeconds);
                else
                    Begin(UIStateTransitionID.TransitionOut, _out, m_transOutSeconds);
                if (playCloseSound)
                    PlayPageSound();
                break;
            // Without the flag, a second call lets the delay run on.
            case UIStateTransitionID.DelayBeforeTransitionOut when skipAutoTransDelay:
                State = UIStateTransitionID.TransitionOut;
                break;
        }
    }

    internal static void Reset() => _tempSound = null;

    protected override void OnStep()
    {
        switch (State)
        {
            // The guard also moves the timer on, so it must run just once in a step, or the delay
            // would become shorter.
            case UIStateTransitionID.DelayBeforeTransitionIn when IsOver(_delayIn):
                Begin(UIStateTransitionID.TransitionIn, _in, m_transInSeconds);
                break;
            case UIStateTransitionID.TransitionIn:
                var isVisible = IsOver(_in);
                // After 0.02 s of 0.05 s the opacity is 0.4; the last step sets 1 outright.
                _container!.Opacity = isVisible ? 1 : _in.PercentElapsed;
                if (isVisible)
                    State = UIStateTransitionID.FullyVisible;
                break;
            case UIStateTransitionID.DelayBeforeTransitionOut when IsOver(_delayOut):
                Begin(UIStateTransitionID.TransitionOut, _out, m_transOutSeconds);
                break;
            case UIStateTransitionID.TransitionOut:
                _out.Update(Stage.Clock.Delta);
                StartRoutine(Close());
                break;
            // Matches in the step after the fade has ended, and again whenever Show brings the
            // panel back to this state.
            case UIStateTransitionID.FullyVisible when m_triggerTransOutAfterTransIn:
                Hide();
                break;
        }
    }

    private static void PlayPageSound()
    {
        // While the object of the last sound is alive, no other starts, so panels that change
        // together turn one page.
        if (!_tempSound.IsAlive())
            _tempSound = AudioManager.Instance.PlayOn(AudioManager.Instance.SFX_Bundle_PageFlipSound, BundlePlayTypeID.Random);
    }

    private bool IsOver(Timer timer)
    {
        timer.Update(Stage.Clock.Delta);
        return timer.Done;
    }

    private void Begin(UIStateTransitionID state, Timer timer, float seconds)
    {
        State = state;
        timer.Set(seconds);
    }

    /// <summary>Goes as far back as the other way has come.</summary>
    private void TurnBack(UIStateTransitionID state, Timer timer, Timer otherWay)
    {
        State = state;
        timer.Set(state == UIStateTransitionID.TransitionIn ? m_transInSeconds : m_transOutSeconds);
        // A way that took no time counts as gone through in full.
        timer.ResetToPercent(otherWay.OriginalTime > 0 ? otherWay.PercentElapsed : 1);
    }

    /// <summary>Comes one frame later, and also when the panel was asked back meanwhile.</summary>
    private IEnumerator<Wait> Close()
    {
        yield return Wait.NextFrame;
        State = UIStateTransitionID.FullyHidden;
        PlayPageSound();
        _container!.SceneObject.Active = false;
    }

    private bool TryInitialize()
    {
        if (_container is not null)
            return true;

        _container = Get<Widget>();
        if (_container is null)
        {
            // Without a widget there is nothing to fade: the component reports it and removes
            // itself, and the callers stop on false.
            ErrorSink.Report(
                $"Component_View_Transition could not find a UI Widget on the object that it's attached to: {SceneObject.Name}");
            Destroy();
            return false;
        }

        _container.Opacity = 0;
        return true;
    }
}
