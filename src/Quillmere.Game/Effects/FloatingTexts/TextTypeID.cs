namespace Quillmere.Effects;

public enum TextTypeID
{
    Text,

    /// <summary>The name of a term, whose translation is shown.</summary>
    LocKey,
}
