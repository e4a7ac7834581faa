using Quillmere.Boards;
using Quillmere.Languages;

namespace Quillmere.Features;

/// <summary>What the screens of several features say of a kind of thing.</summary>
public static class FeatureTexts
{
    public static string NameOf(string prefabName) => KindOf(prefabName)?.Name ?? "";

    public static string LevelOf(string prefabName) => ScriptLocalization.Format("Script/Chest_Tier", KindOf(prefabName)?.ItemLevel ?? 1);

    /// <summary>Empty for the rarities that are no rank.</summary>
    public static string RarityOf(string prefabName) =>
        KindOf(prefabName)?.Rarity is { Rareness: >= RarityID.Common and <= RarityID.Mythical } rarity ? rarity.Name : "";

    public static MatchObjectDefinition? KindOf(string prefabName) =>
        MatchObjectDefinition.Definitions.TryGetValue(prefabName, out var kind) ? kind : null;
}
