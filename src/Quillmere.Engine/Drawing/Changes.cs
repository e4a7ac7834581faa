namespace Quillmere.Engine.Drawing;

/// <summary>What the draw list has to do again for a renderer.</summary>
[Flags]
internal enum Changes
{
    None = 0,

    /// <summary>Write its vertices.</summary>
    Look = 1,

    /// <summary>Find its place in the drawing order.</summary>
    Order = 2,

    /// <summary>Look for what it takes over from the objects above it.</summary>
    Above = 4,

    All = Look | Order | Above,
}
