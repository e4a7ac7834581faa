using Quillmere.Engine;
using Quillmere.Engine.Sounds;

namespace Quillmere.Effects;

/// <summary>A sound by name, as sheets give it.</summary>
public sealed partial class AudioClipRef(string clipName)
{
    public readonly string _clipName = clipName;

    [Pending]
    public SoundClip? AudioClip => null;
}
