/*
 * Holds the scenario definitions in one static dictionary, found by a string key.
 */
using Quillmere.Core;

namespace Quillmere.Behaviours;

// Levels name them.
public sealed partial class EnemyScenarioDefinition
{
    public static UberDictionary<string, EnemyScenarioDefinition> Scenarios { get; } = new("Scenarios", nameof(EnemyScenarioDefinition));
}
