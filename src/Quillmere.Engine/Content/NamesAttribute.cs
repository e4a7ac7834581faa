namespace Quillmere.Engine.Content;

/// <summary>
/// Says that a text field or parameter holds the name of a term, sound, template or other content, so that the content check looks it up.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class NamesAttribute(ContentKind kind) : Attribute
{
    public ContentKind Kind => kind;
}
