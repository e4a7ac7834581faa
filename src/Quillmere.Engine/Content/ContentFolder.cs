namespace Quillmere.Engine.Content;

/// <summary>The index of everything in the content folder, by kind and name. Shared by all stages that show it.</summary>
public sealed class ContentFolder
{
    public static ContentFolder Empty { get; } = new();
}
