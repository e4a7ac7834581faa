using Quillmere.Engine.Sounds;

namespace Quillmere.Effects;

/// <summary>A sound that a sheet names; it is looked up when first asked for.</summary>
public sealed class AudioClipRef(string clipName)
{
    public readonly string _clipName = clipName;

    private SoundClip? _audioClip;

    /// <summary>None for an empty name, and as long as there is no <see cref="AudioManager"/>.</summary>
    public SoundClip? AudioClip =>
        _audioClip ??= _clipName.Length > 0 && AudioManager.Exists ? AudioManager.Instance.GetClipByVariableName(_clipName) : null;
}
