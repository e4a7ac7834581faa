using Quillmere.Engine;
using Quillmere.Engine.Content;

namespace Quillmere.DevTools;

/// <summary>Takes translations that came back in the spare slot of one source over as the Persian of another.</summary>
public sealed class TestMoveNext : Component
{
    private const int SpareSlot = 3;

    /// <summary>Receives: the texts of each term, by language slot.</summary>
    public Dictionary<string, string[]> t1 { get; } = [];

    /// <summary>Gives.</summary>
    public Dictionary<string, string[]> t2 { get; } = [];

    public void Startconvert()
    {
        foreach (var (term, texts) in t1)
            if (t2.TryGetValue(term, out var given))
                texts[Language.Persian] = given[SpareSlot];
    }
}
