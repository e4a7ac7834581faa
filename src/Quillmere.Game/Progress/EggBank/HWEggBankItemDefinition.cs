namespace Quillmere.Progress;

/// <summary>One egg in the bank.</summary>
public sealed class HWEggBankItemDefinition(string name)
{
    public const string InitialEgg = "JeweledEggNormal";
    public const string DecisionEgg = "JeweledEggDecision";

    /// <summary>Its template; once it is opened, that of what was in it.</summary>
    public string Name = name;

    public static bool IsUnopened(string? name) => name == InitialEgg;

    public static bool IsDecision(string? name) => name == DecisionEgg;
}
