using Quillmere.Engine.Motion;

namespace Quillmere.Effects;

/// <summary>Templates store the numbers, which are those of <see cref="Repeat"/>.</summary>
public enum TweenLoopID
{
    None = Repeat.Once,
    Loop = Repeat.Loop,
    PingPong = Repeat.PingPong,
}
