/*
 * Holds a sound effect that may be null, for callers to hand to PlayAt with a place and a share of
 * the volume.
 */
using System.Numerics;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;

namespace Quillmere.Effects;

/// <summary>Plays every sound effect.</summary>
public sealed partial class AudioManager : Singleton<AudioManager>
{
    public SoundClip? SFX_Points_MeterTickUp_Bonus;

    [Pending]
    public void PlayAt(SoundClip? clip, Vector3 location, float percentOfBaselineVolume = 1) => _ = (clip, location, percentOfBaselineVolume);
}
