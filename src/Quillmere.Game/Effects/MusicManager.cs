using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>Plays the music of the place where the player is.</summary>
public sealed partial class MusicManager : Singleton<MusicManager>
{
    /// <summary>The player's switch.</summary>
    public bool IsMusicOn { get; set; } = true;

    public bool IsMusicOff => !IsMusicOn;

    /// <summary>Begins the music of the place, unless it plays already.</summary>
    [Pending]
    public void StartTrack() { }

    /// <summary>A track has faded away: the next one may begin.</summary>
    [Pending]
    public void Event_FadeOutComplete() { }
}
