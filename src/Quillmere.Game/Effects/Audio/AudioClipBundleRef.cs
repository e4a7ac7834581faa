using Quillmere.Engine.Sounds;

namespace Quillmere.Effects;

/// <summary>A sound or a bundle of sounds that a sheet names: a name with "Bundle" in it means a bundle.</summary>
public sealed class AudioClipBundleRef(string clipName)
{
    public readonly string _clipName = clipName;

    private readonly bool _isBundle = clipName.Contains("Bundle", StringComparison.Ordinal);
    private SoundClip? _audioClip;
    private SoundClip[]? _audioClipBundle;

    /// <summary>None when the name means a bundle.</summary>
    public SoundClip? AudioClip => _audioClip ??= CanLookUp && !_isBundle ? AudioManager.Instance.GetClipByVariableName(_clipName) : null;

    /// <summary>None when the name means a single sound.</summary>
    public SoundClip[]? AudioBundleClip =>
        _audioClipBundle ??= CanLookUp && _isBundle ? AudioManager.Instance.GetBundleByVariableName(_clipName) : null;

    private bool CanLookUp => _clipName.Length > 0 && AudioManager.Exists;
}
