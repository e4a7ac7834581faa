/*
 * Drives one SoundSource through the states of AudioStateID. An effect enters through Init or
 * InitLoop, which end in SharedInit; a one-shot then books its own end by the length of its clip,
 * while a loop runs until a caller or the death of its parent kills it. The music enters through
 * InitMusic, and the same component is used again for the next track. FadeIn and FadeOut only set
 * a fade up; OnStep moves it on, and CompleteFadeOut tells MusicManager, which may answer by
 * starting the next track here.
 */
using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;

namespace Quillmere.Effects;

/// <summary>
/// One sound that is heard: once, in a loop, or as the music. It fades and pauses, and removes itself when it is over; only the music
/// stays.
/// </summary>
public sealed class Component_PlayingAudio : Component
{
    /// <summary>The loop number of the music.</summary>
    public const int k_MUSIC = -2;

    /// <summary>The loop number of what plays once.</summary>
    public const int k_NONE = -1;

    /// <summary>The usual volume of all sound effects, which is that of their template.</summary>
    public static float k_MASTER_BASELINE_VOLUME = 1;

    public SoundSource m_source = null!;

    private Timer? _fadeTimer;
    private float _fadeFrom;
    private float _fadeTo;
    /// <summary>
    /// Set anew by each fade out that really begins, and read when it completes.
    /// </summary>
    private bool _pausesAfterFade;

    public AudioStateID AudioState { get; private set; }

    /// <summary>
    /// Is -2 for the music, -1 for a one-shot, and otherwise the caller's number; a loop numbered
    /// -1 would not count in IsLooped.
    /// </summary>
    public int m_clipLoopID { get; private set; } = k_NONE;

    /// <summary>The object on which the sound plays.</summary>
    public SceneObject? m_attachedTo { get; private set; }

    public bool m_autoKillIfParentDies { get; private set; }

    public bool m_isMusic { get; private set; }

    /// <summary>The volume to which fades return; only the music has one.</summary>
    public float m_baselineVolume { get; private set; }

    public bool IsLooped => m_clipLoopID != k_NONE;

    internal static void Reset() => k_MASTER_BASELINE_VOLUME = 1;

    /// <summary>
    /// Has to run before SharedInit changes the source, because the volume found here becomes the
    /// factor for the effects that follow.
    /// </summary>
    protected override void OnCreate() => k_MASTER_BASELINE_VOLUME = m_source.Volume;

    protected override void OnStep()
    {
        // Pause without a fade leaves these two states, so a fade that it interrupts is not
        // stepped any further.
        if (AudioState is AudioStateID.FadingIn or AudioStateID.FadingOut)
            StepFade(_fadeTimer!);
        if (m_autoKillIfParentDies && !m_attachedTo.IsAlive())
            KillAudioManually();
    }

    protected override void OnDestroy()
    {
        // The manager can be gone before this component, so its existence is checked first.
        if (!m_isMusic && AudioManager.Exists)
            AudioManager.Instance.AudioStopped(this);
    }

    /// <summary>Plays once, and moves with the source.</summary>
    public Component_PlayingAudio Init(SoundClip clip, SceneObject sourceObject, float percentOfBaselineVolume = 1)
    {
        AttachTo(sourceObject);
        SharedInit(clip, percentOfBaselineVolume);
        return this;
    }

    public Component_PlayingAudio Init(SoundClip clip, Vector3 location, float percentOfBaselineVolume = 1)
    {
        SceneObject.Position = location;
        SharedInit(clip, percentOfBaselineVolume);
        return this;
    }

    public Component_PlayingAudio InitLoop(SoundClip clip, SceneObject? sourceObject, Vector3 location, int clipLoopID,
        bool autoKillIfParentDies)
    {
        if (sourceObject is not null)
            AttachTo(sourceObject);
        // Set after attaching, so that the given location has the last word over whatever the new
        // parent did to the position.
        SceneObject.Position = location;
        SharedInit(clip, true, clipLoopID, autoKillIfParentDies);
        return this;
    }

    public void SharedInit(SoundClip clip, float percentOfBaselineVolume = 1) =>
        SharedInit(clip, false, k_NONE, false, percentOfBaselineVolume);

    /// <summary>
    /// The volume is a share of the master volume: 0.8 with a share of 0.5 gives 0.4.
    /// </summary>
    public void SharedInit(SoundClip clip, bool loop, int clipLoopID, bool autoKillIfParentDies, float percentOfBaselineVolume = 1)
    {
        (m_source.Volume, m_source.Clip, m_source.Loop) = (k_MASTER_BASELINE_VOLUME * percentOfBaselineVolume, clip, loop);
        m_source.Play();
        // Only a loop takes over the number and the flag; for a one-shot both arguments are
        // ignored.
        if (loop)
            (m_clipLoopID, m_autoKillIfParentDies) = (clipLoopID, autoKillIfParentDies);
        else
            Stage.Motions.Call(SceneObject, clip.Length, Invokable_AudioDone);
        AudioState = AudioStateID.PlayingNormally;
    }

    /// <summary>Makes this the player of the music, and starts a track after a delay.</summary>
    public SoundSource InitMusic(SoundClip clip, float volume, float delay = 0, bool fadeIn = false, float fadeInTime = 1)
    {
        m_source.Clip = clip;
        // The baseline must stand before the fade in below, which takes it as its goal.
        SetCurrentVolume(volume, makeThisNewBaselineVolume: true);
        (m_clipLoopID, m_autoKillIfParentDies, m_isMusic) = (k_MUSIC, false, true);
        m_source.Mute = MusicManager.Instance.IsMusicOff;
        // Must come before FadeIn, which would return at once if the last track had left the state
        // at FadingIn.
        AudioState = AudioStateID.PlayingNormally;
        // The timer of a fade in starts with this call, not when the delay is over.
        m_source.PlayAfter(delay);
        if (fadeIn)
            FadeIn(fadeInTime, forceToNoVolumeFirst: true);
        return m_source;
    }

    public void SetCurrentVolume(float newVolume, bool makeThisNewBaselineVolume)
    {
        m_source.Volume = newVolume;
        if (makeThisNewBaselineVolume)
            SetBaseVolume(newVolume);
    }

    /// <summary>
    /// A negative volume becomes 0, so fades never aim below silence.
    /// </summary>
    public void SetBaseVolume(float newVolume) => m_baselineVolume = Math.Max(0, newVolume);

    public void ResetVolume() => m_source.Volume = m_baselineVolume;

    public void Pause(bool fadeOut = false)
    {
        if (!m_source.IsAlive())
            return;

        if (fadeOut)
        {
            FadeOut(pauseAfterFade: true);
            return;
        }

        m_source.Pause();
        AudioState = AudioStateID.Paused;
    }

    public void UnPause(bool fadeIn = false)
    {
        if (!m_source.IsAlive())
            return;

        if (fadeIn)
            FadeIn();
        if (!m_source.IsPlaying)
            m_source.Play();
        // FadeIn changes nothing when the volume already equals the baseline, as it may after a
        // pause without a fade. The state is then still Paused, and is set here.
        if (!fadeIn || AudioState == AudioStateID.Paused)
            AudioState = AudioStateID.PlayingNormally;
    }

    /// <summary>Back to the baseline, from above it too.</summary>
    public void FadeIn(float fadeSeconds = 1, bool forceToNoVolumeFirst = false)
    {
        if (AudioState == AudioStateID.FadingIn)
            return;

        if (forceToNoVolumeFirst)
            m_source.Volume = 0;
        else if (m_source.Volume == m_baselineVolume)
            return;

        // A paused sound comes back from silence, whatever volume it had when it stopped.
        if (AudioState == AudioStateID.Paused)
        {
            m_source.Volume = 0;
            m_source.Play();
        }

        // A sound that is too loud has to sink: from 0.8 with a baseline of 0.5, a share of 1
        // makes 0.5 the goal.
        if (m_source.Volume > m_baselineVolume)
        {
            FadeOut(fadeSeconds, 1);
            return;
        }

        BeginFade(m_baselineVolume, fadeSeconds, AudioStateID.FadingIn);
    }

    /// <summary>A second fade only completes the one that runs.</summary>
    public void FadeOut(float fadeSeconds = 1, float percentOfBaselineVolumeToFadeTo = 0, bool pauseAfterFade = false)
    {
        // Even when there is nothing to fade, completion is announced. Otherwise a track that
        // RequestTrack has queued behind silent music would wait for ever.
        if (AudioState is AudioStateID.NotStarted or AudioStateID.Paused or AudioStateID.FadingOut || m_source.Volume <= 0)
        {
            CompleteFadeOut();
            return;
        }

        _pausesAfterFade = pauseAfterFade;
        // The goal is a share of the baseline, not of the present volume: with a baseline of 0.8,
        // FadeToSoft aims at 0.2 even when it starts from 0.6.
        BeginFade(m_baselineVolume * percentOfBaselineVolumeToFadeTo, fadeSeconds, AudioStateID.FadingOut);
    }

    /// <summary>Lets the music step back behind a dialog.</summary>
    public void FadeToSoft(float fadeSeconds = 1) => FadeOut(fadeSeconds, 0.25f);

    public void KillAudioManually()
    {
        AudioState = AudioStateID.Finished;
        // The source may have been destroyed already; then there is nothing to stop, but the end
        // is still handled.
        m_source.OrNone()?.Stop();
        Invokable_AudioDone();
    }

    /// <summary>The sound is over.</summary>
    public void Invokable_AudioDone()
    {
        AudioState = AudioStateID.Finished;
        // The music component survives as Finished, so that InitMusic can use it for another
        // track.
        if (m_isMusic)
            return;

        AudioManager.Instance.AudioStopped(this);
        if (m_source.IsAlive())
            m_source.SceneObject.Destroy();
        else
            ErrorSink.Report(
                "AudioManager is trying to destroy an audio clip that is null. Perhaps something else destroyed it first?");
    }

    private void AttachTo(SceneObject sourceObject)
    {
        SceneObject.SetParent(sourceObject);
        m_attachedTo = sourceObject;
    }

    /// <summary>
    /// Starts from the volume heard now, so a fade that replaces another one causes no jump.
    /// </summary>
    private void BeginFade(float to, float seconds, AudioStateID state)
    {
        (_fadeFrom, _fadeTo, AudioState) = (m_source.Volume, to, state);
        (_fadeTimer ??= new Timer()).Set(seconds);
    }

    private void StepFade(Timer timer)
    {
        timer.Update(Stage.Clock.Delta);
        var isOut = AudioState == AudioStateID.FadingOut;
        // From 0.8 to 0.2, a quarter of the time gives 0.65; once the timer is done the goal is
        // taken exactly.
        var volume = timer.Done ? _fadeTo : _fadeFrom + timer.PercentElapsed * (_fadeTo - _fadeFrom);
        m_source.Volume = volume;
        // Also ends early when the volume is already at or past the goal in the direction of the
        // fade. A fade out from 0.1 to 0.2 therefore completes on its first step.
        if (!timer.Done && (isOut ? volume > _fadeTo : volume < _fadeTo))
            return;

        if (isOut)
            CompleteFadeOut();
        else
            (m_source.Volume, AudioState) = (_fadeTo, AudioStateID.PlayingNormally);
    }

    /// <summary>The next track of the music may wait for this, whoever has faded.</summary>
    private void CompleteFadeOut()
    {
        m_source.Volume = _fadeTo;
        if (_pausesAfterFade)
            m_source.Pause();
        AudioState = _pausesAfterFade ? AudioStateID.Paused : AudioStateID.PlayingNormally;
        // Has to stay last: the call can lead straight to InitMusic on this component, and its new
        // volume and state must not be overwritten.
        if (MusicManager.Exists)
            MusicManager.Instance.Event_FadeOutComplete();
    }
}
