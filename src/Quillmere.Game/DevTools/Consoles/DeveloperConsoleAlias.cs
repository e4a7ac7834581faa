namespace Quillmere.DevTools;

/// <summary>A word that the console completes.</summary>
public sealed class DeveloperConsoleAlias
{
    public string aliasName = "";
    public string aliasValue = "";

    public override string ToString() => $"aliasName: {aliasName}, aliasValue: {aliasValue}";
}
