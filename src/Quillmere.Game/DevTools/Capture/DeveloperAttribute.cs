namespace Quillmere.DevTools;

/// <summary>Says who wrote a piece of code.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class DeveloperAttribute(string name, string level) : Attribute
{
    public string Name => name;

    public bool Reviewed { get; set; }

    public string Level() => level;
}
