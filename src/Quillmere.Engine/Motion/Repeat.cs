namespace Quillmere.Engine.Motion;

public enum Repeat
{
    Once = 0,

    /// <summary>Every pass begins at the start again.</summary>
    Loop = 1,

    /// <summary>There and back, for ever; the way back is the way there in reverse.</summary>
    PingPong = 2,
}
