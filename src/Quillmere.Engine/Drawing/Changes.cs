namespace Quillmere.Engine.Drawing;

/// <summary>What the draw list has to do again for a renderer.</summary>
[Flags]
internal enum Changes
{
    None = 0,

    /// <summary>Write the positions of its vertices.</summary>
    Place = 1,

    /// <summary>Write its vertices as a whole.</summary>
    Look = 2,

    /// <summary>Find its place in the drawing order.</summary>
    Order = 4,

    /// <summary>Look for what it takes over from the objects above it.</summary>
    Above = 8,

    All = Place | Look | Order | Above,
}
