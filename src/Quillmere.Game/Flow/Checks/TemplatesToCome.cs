using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Templates that code names already and that aren't made yet. Take a line out with the template that it waits for.</summary>
internal static class TemplatesToCome
{
    [Pending] public const string Loot_HomeEggProxyBelowMinDP = nameof(Loot_HomeEggProxyBelowMinDP);
}
