using Quillmere.Engine;
using Quillmere.Engine.Sounds;

namespace Quillmere.Effects;

/// <summary>A sound, or a bundle of sounds, by name.</summary>
public sealed partial class AudioClipBundleRef(string clipName)
{
    public readonly string _clipName = clipName;

    [Pending]
    public SoundClip? AudioClip => null;

    [Pending]
    public SoundClip[]? AudioBundleClip => null;
}
