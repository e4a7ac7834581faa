/*
 * Picks one sound out of an array by the play type asked for. The static methods find or make the
 * one AudioBundle registered for that array and let it choose, so that its place in a sequence
 * lasts from call to call.
 */
using Quillmere.Core;
using Quillmere.Engine.Sounds;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>Chooses among the sounds of a bundle, and remembers where a sequence has got to.</summary>
public sealed class AudioBundle(SoundClip[] clips)
{
    private static UberDictionary<SoundClip[], AudioBundle> _bundles = Registry();

    private int _next;

    /// <summary>A level-based choice takes the sound of the lowest level, and is reported.</summary>
    public static SoundClip? GetClip(SoundClip[] clips, BundlePlayTypeID bundlePlayType)
    {
        // Only reported, not refused: level 0 goes on and ends at the first sound.
        if (bundlePlayType == BundlePlayTypeID.BasedOnItemLevel)
            ErrorSink.Report("Trying to play bundle based on item level, but no item level was passed in. "
                + "Use the AudioBundle.GetClip() that takes an int as an item level");
        return GetClip(clips, bundlePlayType, 0);
    }

    public static SoundClip? GetClip(SoundClip[] clips, BundlePlayTypeID bundlePlayType, int itemLevel)
    {
        if (!_bundles.TryGetValue(clips, out var bundle))
            _bundles[clips] = bundle = new AudioBundle(clips);
        return bundle.GetClip(bundlePlayType, itemLevel);
    }

    /// <summary>Every level begins its sequences at the first sound.</summary>
    public static void ResetSequentialPlayIndicesForAllBundles()
    {
        // Keeps the registered bundles and rewinds them, whereas Reset drops the whole registry.
        foreach (var (_, bundle) in _bundles)
            bundle._next = 0;
    }

    /// <summary>None only for an empty bundle.</summary>
    public SoundClip? GetClip(BundlePlayTypeID bundlePlayType, int itemLevel = 0)
    {
        // Also guards the remainders by Length below, which would divide by zero.
        if (clips.Length == 0)
            return null;

        switch (bundlePlayType)
        {
            case BundlePlayTypeID.Sequential:
                var clip = clips[_next];
                // Wraps round: with three sounds the places run 0, 1, 2, 0.
                _next = (_next + 1) % clips.Length;
                return clip;

            case BundlePlayTypeID.Random:
                // The upper bound is passed as the last index, so it counts as included.
                return clips[Globals.RandomInt(0, clips.Length - 1)];

            case BundlePlayTypeID.BasedOnItemLevel:
                // Levels count from 1, and high ones wrap: with three sounds level 3 takes index 2
                // and level 4 index 0. Max keeps level 0 or less at index 0.
                return clips[Math.Max(0, itemLevel - 1) % clips.Length];

            default:
                ErrorSink.Report($"Unimplemented BundlePlayTypeID in AudioBundle.GetClip(): {bundlePlayType}");
                return clips[0];
        }
    }

    internal static void Reset() => _bundles = Registry();

    private static UberDictionary<SoundClip[], AudioBundle> Registry() => new("s_bundles", "AudioBundle");
}
