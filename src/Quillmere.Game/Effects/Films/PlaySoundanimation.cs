/*
 * Lets the timeline of a film play sounds, move props and fade in a closing widget, while the
 * music starts with the component. Sounds all pass through PlaySound, which accepts only names
 * listed in clips. Props are looked up by Prop among _objects, and the movement itself is left to
 * RunAnimationItem. An unknown name is reported and skipped, so the film runs on.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>Plays the sounds of a film and moves its props, both by the names that its timeline calls.</summary>
public sealed class PlaySoundanimation : Component
{
    private const string Click = "SFX_ButtonClick1";
    private const float ClickVolume = 0.2f;

    public Template? AudioPlayer3D;

    [Names(ContentKind.Sounds)]
    public List<string> clips = [];

    public List<RunAnimationItem> _objects = [];

    /// <summary>Fades in over the end.</summary>
    public Widget? _endObject;

    public float _delayEndFilm = 1;

    /// <summary>The music, which begins so many seconds into its piece.</summary>
    public SoundSource? _audiosource;

    public float StartAudioTime = 55;

    protected override void OnCreate()
    {
        _audiosource?.Play();
        _audiosource?.Time = StartAudioTime;
    }

    /// <summary>
    /// Each call creates its own object from AudioPlayer3D, so sounds can overlap. The mute setting
    /// is read once, before the clip starts.
    /// </summary>
    public void PlaySound([Names(ContentKind.Sounds)] string clipNAME, float volume = 1)
    {
        if (!clips.Contains(clipNAME))
        {
            ErrorSink.Report($"The film \"{SceneObject.Name}\" has no sound \"{clipNAME}\".");
            return;
        }

        if (Globals.CreateFromPrefabAt(AudioPlayer3D, SceneObject.Position)?.Get<SoundSource>() is not { } source)
            return;

        (source.Clip, source.Volume, source.Mute) = (SoundClip.Get(Stage.Content, clipNAME), volume, AudioManager.Instance.IsSoundOff);
        source.Play();
    }

    public void PlaySoundF(string clipNAME) => PlaySound(clipNAME);

    public void PlaySoundF2(string clipNAME) => PlaySound(clipNAME);

    /// <summary>
    /// Click has to be listed in clips like any other sound, or it is reported instead of played.
    /// </summary>
    public void PlayClickButton() => PlaySound(Click, ClickVolume);

    public void punched(string nameObject) => Prop(nameObject)?.punched();

    public void ScaleUp(string nameObject) => Prop(nameObject)?.ScaleUp();

    public void ScaleDown(string nameObject)
    {
        Prop(nameObject)?.ScaleDown();
        PlayClickButton();
    }

    /// <summary>
    /// The prop shrinks to nothing but stays in _objects, so a later cue can still name it.
    /// </summary>
    public void Destroy(string nameObject)
    {
        Prop(nameObject)?.Destroy();
        PlaySound("JeweledEggCollected", 0.5f);
    }

    public void Restart()
    {
        // Each prop stops all motions of the scene, so a fade begun by EndFilm stops as well.
        foreach (var prop in _objects)
            prop.Restart();
    }

    public void EndFilm()
    {
        if (_endObject is { } end)
            Stage.Motions.Change(end.SceneObject, end.Opacity, 1, new Pace(1, Ease.Linear) { Delay = _delayEndFilm },
                now => end.Opacity = now);
    }

    private RunAnimationItem? Prop(string name)
    {
        // The match is exact, case included, and the first of several props with one name wins.
        var found = _objects.Find(prop => prop.SceneObject.Name == name);
        if (found is null)
            ErrorSink.Report($"The film \"{SceneObject.Name}\" has no prop \"{name}\".");
        return found;
    }
}
