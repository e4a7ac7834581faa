namespace Quillmere.Engine.Widgets;

public enum EntranceStyle
{
    /// <summary>For what darkens the screen.</summary>
    Fade,

    /// <summary>For the panel of a dialog.</summary>
    Grow,

    /// <summary>For its ribbon.</summary>
    Drop,

    /// <summary>For cards and buttons on it.</summary>
    Pop,
}
