namespace Quillmere.Engine.Content;

/// <summary>What a template names as the value of a field, such as a picture: <c>&lt;SpriteRenderer Picture="egg"/&gt;</c>.</summary>
public interface INamedContent<TSelf> where TSelf : INamedContent<TSelf>
{
    /// <summary>Whether the content check accepts the name.</summary>
    static abstract bool Exists(ContentFolder content, string name);

    /// <summary>The thing of that name, or what stands in for it when it is missing.</summary>
    static abstract TSelf Get(ContentFolder content, string name);
}
