namespace Quillmere.Progress;

/// <summary>One egg in the bank.</summary>
public sealed class HWEggBankItemDefinition(string name)
{
    /// <summary>Its template; once it is opened, that of what was in it.</summary>
    public string Name = name;
}
