namespace Quillmere.Engine.Content;

/// <summary>A mistake in a content file. The line is 0 when the whole file is meant.</summary>
public readonly record struct ContentFault(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}
