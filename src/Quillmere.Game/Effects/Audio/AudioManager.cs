/*
 * Starts sound effects by making a player from a template for each one, and keeps track of those
 * that still play. The many Play and PlayAt overloads settle clip and place and end in Begin; the
 * LoopAt overloads end in the last of them, which hands out a number for StopLoop. Players leave
 * the books through AudioStopped. The clips sit in public fields that FindClips fills by name on
 * creation, and the same names serve sheets that look sounds up later.
 */
using System.Numerics;
using System.Reflection;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Effects;

/// <summary>
/// Plays every sound effect. Volumes are shares of the usual volume of all sounds. With the sound switched off nothing begins,
/// and what would answer a player answers none.
/// </summary>
public sealed partial class AudioManager : Singleton<AudioManager>
{
    private const string PlayerTemplate = "AudioPlayer3D";

    /// <summary>
    /// Loops are kept by number so that they can be stopped; sounds that play once are only listed
    /// below. A player belongs to one of the two, never both.
    /// </summary>
    private readonly UberDictionary<int, Component_PlayingAudio> _loopedSounds = new("LoopedSounds", "AudioManager");
    private readonly List<Component_PlayingAudio> _playingAudio = [];
    /// <summary>
    /// Raised before use, so the first loop gets 2, and no loop started here gets the -1 that
    /// stands for none.
    /// </summary>
    private int _lastLoopId = 1;

    /// <summary>What is heard when a currency reaches its bar.</summary>
    public UberDictionary<CurrencyID, SoundClip?> CurrencyHitUI_SFX { get; } = new("s_currencyHitUI_SFX", "AudioManager");

    /// <summary>The player's switch. Sounds that play already go on.</summary>
    public bool IsSoundOn { get; set; } = true;

    public bool IsSoundOff => !IsSoundOn;

    internal int PlayingCount => _playingAudio.Count + _loopedSounds.Count;

    protected override void OnCreate()
    {
        SceneObject.Top.SurvivesScenes = true;
        // Has to come before the loop, which copies the clip that SFX_EmblemHitsUI holds at that
        // moment; all four currencies share it.
        FindClips();
        foreach (var currency in (ReadOnlySpan<CurrencyID>)[CurrencyID.Emblems, CurrencyID.Stone, CurrencyID.Premium, CurrencyID.Energy])
            CurrencyHitUI_SFX.Add(currency, SFX_EmblemHitsUI);
    }

    public static void PlayDialogClosedSound()
    {
        // Plays the third sound of the bundle, and nothing when there are fewer than three.
        if (Instance.SFX_Bundle_PageFlipSound is [_, _, var third, ..])
            Instance.PlayOn(third);
    }

    public void SoundToggled(bool isOn) => IsSoundOn = isOn;

    /// <summary>
    /// Without a camera the sound is placed at the origin, whereas PlayOn then starts nothing.
    /// </summary>
    public void Play(SoundClip? clip, float percentOfBaselineVolume = 1) => PlayAt(clip, CameraPlace ?? default, percentOfBaselineVolume);

    public void Play(SoundClip[] bundle, BundlePlayTypeID bundlePlayType) => PlayOn(bundle, bundlePlayType);

    /// <summary>Answers the player, which lives until the sound is over.</summary>
    public SceneObject? PlayOn(SoundClip? clip) => CameraPlace is { } place ? Begin(clip, null, place, 1) : null;

    /// <summary>
    /// The bundle is asked only when there is a camera, so a sequence does not advance without one.
    /// With the sound off it does, because the clip is chosen before Begin looks at the switch.
    /// </summary>
    public SceneObject? PlayOn(SoundClip[] bundle, BundlePlayTypeID bundlePlayType) =>
        CameraPlace is { } place ? Begin(AudioBundle.GetClip(bundle, bundlePlayType), null, place, 1) : null;

    public void PlayAt(SoundClip? clip, Vector3 location, float percentOfBaselineVolume = 1) =>
        Begin(clip, null, location, percentOfBaselineVolume);

    /// <summary>
    /// If the source is missing or destroyed, the default location applies and the sound plays at
    /// the origin.
    /// </summary>
    public void PlayAt(SoundClip? clip, SceneObject? sourceObject) => Begin(clip, sourceObject, default, 1);

    /// <summary>On the source object, or at the location when there is none.</summary>
    public void PlayAt(SoundClip? clip, SceneObject? sourceObject, Vector3 location, float percentOfBaselineVolume) =>
        Begin(clip, sourceObject, location, percentOfBaselineVolume);

    public SceneObject? PlayAt(SoundClip? clip, SceneObject? sourceObject, Vector3 location) => Begin(clip, sourceObject, location, 1);

    public SceneObject? PlayAt(SoundClip[] bundle, BundlePlayTypeID bundlePlayType, Vector3 location) =>
        Begin(AudioBundle.GetClip(bundle, bundlePlayType), null, location, 1);

    public void PlayAt(SoundClip[] bundle, BundlePlayTypeID bundlePlayType, Vector3 location, float percentOfBaselineVolume) =>
        Begin(AudioBundle.GetClip(bundle, bundlePlayType), null, location, percentOfBaselineVolume);

    public void PlayAt(SoundClip[] bundle, BundlePlayTypeID bundlePlayType, SceneObject? sourceObject, float percentOfBaselineVolume = 1) =>
        Begin(AudioBundle.GetClip(bundle, bundlePlayType), sourceObject, default, percentOfBaselineVolume);

    /// <summary>
    /// The level matters only for BasedOnItemLevel; the other play types choose as they would
    /// without it.
    /// </summary>
    public void PlayAt_ItemLevelBased(SoundClip[] bundle, BundlePlayTypeID bundlePlayType, SceneObject? sourceObject, int itemLevel,
        float percentOfBaselineVolume = 1) =>
        Begin(AudioBundle.GetClip(bundle, bundlePlayType, itemLevel), sourceObject, default, percentOfBaselineVolume);

    public void PlayAt_ItemLevelBased(SoundClip[] bundle, BundlePlayTypeID bundlePlayType, Vector3 location, int itemLevel,
        float percentOfBaselineVolume = 1) =>
        Begin(AudioBundle.GetClip(bundle, bundlePlayType, itemLevel), null, location, percentOfBaselineVolume);

    /// <summary>At the place in the world over which a part of the interface lies.</summary>
    public void PlayAtGui(SoundClip? clip, SceneObject guiObject) => PlayAt(clip, GuiManager.GetWorldPositionOfGUI(guiObject));

    /// <summary>Plays on and on. Answers the number by which the loop is stopped; -1 when the sound is off.</summary>
    /// <param name="clip">The sound.</param>
    /// <param name="sourceObject">The loop always ends with it.</param>
    /// <param name="killSoundWhenSourceDies">Makes no difference.</param>
    public int LoopAt(SoundClip? clip, SceneObject? sourceObject, bool killSoundWhenSourceDies) =>
        LoopAt(clip, sourceObject, killSoundWhenSourceDies, default);

    /// <summary>
    /// Loops from a bundle take a random sound once, at the start, and repeat that one.
    /// </summary>
    public int LoopAt(SoundClip[] bundle, SceneObject? sourceObject, bool killSoundWhenSourceDies) =>
        LoopAt(AudioBundle.GetClip(bundle, BundlePlayTypeID.Random), sourceObject, killSoundWhenSourceDies);

    public int LoopAt(SoundClip? clip, Vector3 location, bool killSoundWhenSourceDies) =>
        LoopAt(clip, null, killSoundWhenSourceDies, location);

    public int LoopAt(SoundClip[] bundle, Vector3 location, bool killSoundWhenSourceDies) =>
        LoopAt(AudioBundle.GetClip(bundle, BundlePlayTypeID.Random), location, killSoundWhenSourceDies);

    /// <summary>Without a source object the loop goes on until it is stopped.</summary>
    public int LoopAt(SoundClip? clip, SceneObject? sourceObject, bool killSoundWhenSourceDies, Vector3 location)
    {
        _ = killSoundWhenSourceDies;
        // The clip is tested first, so that no player is created for a sound that is missing. That
        // case answers the same number as a switched-off sound.
        if (clip is null || MakePlayer() is not { } player)
            return Component_PlayingAudio.k_NONE;

        // A destroyed source counts as none, and the loop then stays at the location, flattened:
        // (3, 4, -9) becomes (3, 4, 0). With a living source the location is ignored. The number
        // given to the player must be the key used below, since AudioStopped removes by it.
        var source = sourceObject.OrNone();
        player.InitLoop(clip, source, source is null ? location with { Z = 0 } : default, ++_lastLoopId,
            autoKillIfParentDies: source is not null);
        _loopedSounds.Add(_lastLoopId, player);
        return _lastLoopId;
    }

    public void StopLoop(int loopedClipID)
    {
        // A number that is unknown, over or -1 does nothing. The entry is not removed here but in
        // AudioStopped.
        if (_loopedSounds.TryGetValue(loopedClipID, out var player))
            player.KillAudioManually();
    }

    /// <summary>A player is over, or was destroyed with the object on which it played.</summary>
    public void AudioStopped(Component_PlayingAudio player)
    {
        // Must be told of each player that ends, or PlayingCount stays too high and the dead
        // player stays listed.
        if (player.IsLooped)
            _loopedSounds.Remove(player.m_clipLoopID);
        else
            _playingAudio.Remove(player);
    }

    /// <summary>
    /// The name must match a public field exactly, capitals included.
    /// </summary>
    public SoundClip? GetClipByVariableName(string variableName) => Read<SoundClip>(variableName, "clip");

    public SoundClip[]? GetBundleByVariableName(string variableName) => Read<SoundClip[]>(variableName, "clip bundle");

    private static Vector3? CameraPlace => CameraManager.Camera is { } camera ? camera.SceneObject.Position : null;

    /// <summary>
    /// The one way in for sounds that do not loop. A living source wins over the location;
    /// otherwise the sound is put at the location with its depth set to 0.
    /// </summary>
    private SceneObject? Begin(SoundClip? clip, SceneObject? sourceObject, Vector3 location, float percentOfBaselineVolume)
    {
        if (clip is null || MakePlayer() is not { } player)
            return null;

        if (sourceObject.IsAlive())
            player.Init(clip, sourceObject, percentOfBaselineVolume);
        else
            player.Init(clip, location with { Z = 0 }, percentOfBaselineVolume);
        _playingAudio.Add(player);
        return player.SceneObject;
    }

    /// <summary>
    /// Nothing comes back when the sound is off or the template yields no player, and callers treat
    /// both alike.
    /// </summary>
    private Component_PlayingAudio? MakePlayer() =>
        IsSoundOn ? Globals.CreateFromPrefab(PlayerTemplate)?.Get<Component_PlayingAudio>() : null;

    private T? Read<T>(string name, string kind) where T : class
    {
        // A field that exists but holds no sound, or one of the other type, fails this test too
        // and is recorded like a missing one.
        if (typeof(AudioManager).GetField(name)?.GetValue(this) is T found)
            return found;

        ErrorSink.Record(new MissingFieldException(nameof(AudioManager), name),
            $"Could not get audio {kind} variable via variable name with reflection in AudioManager. Trying to find variable: {name}");
        return null;
    }

    /// <summary>Gives every field the sound of its own name; one that has none stays silent.</summary>
    private void FindClips()
    {
        var sounds = Stage.Content.Sounds;
        // Public fields only, so the private lists above and the hidden fields behind properties
        // are left alone.
        foreach (var field in typeof(AudioManager).GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            // A single sound is sought under the field's own name. A bundle is recognised by its
            // first sound: SFX_Bundle_PageFlipSound is filled if there is a
            // SFX_Bundle_PageFlipSound1, and is then fetched by the name without the number.
            if (field.FieldType == typeof(SoundClip) && sounds.Has(field.Name))
                field.SetValue(this, sounds.Get(field.Name));
            else if (field.FieldType == typeof(SoundClip[]) && sounds.Has(field.Name + "1"))
                field.SetValue(this, sounds.GetBundle(field.Name));
        }
    }
}
