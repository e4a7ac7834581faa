using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>How imps come to a level: a row of the scenario sheet.</summary>
public sealed partial class EnemyScenarioDefinition
{
    [Pending]
    public static void LoadEnemyScenarioDefs() { }
}
