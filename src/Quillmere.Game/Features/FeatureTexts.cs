using System.Globalization;
using Quillmere.Boards;
using Quillmere.Engine.Content;
using Quillmere.Languages;

namespace Quillmere.Features;

/// <summary>Texts that the screens of several features show, in the player's language and digits.</summary>
public static class FeatureTexts
{
    /// <summary>The term with its placeholders {0}, {1} and so on filled in.</summary>
    public static string Format([Names(ContentKind.Texts)] string term, params ReadOnlySpan<object> values)
    {
        var text = ScriptLocalization.Get(term);
        for (var i = 0; i < values.Length; i++)
            text = text.Replace($"{{{i}}}", Convert.ToString(values[i], CultureInfo.InvariantCulture), StringComparison.Ordinal);
        return CPRConverter.GetNumberByLocalize(text);
    }

    public static string Progress(int value, int target) => $"{Digits.Of(value)}/{Digits.Of(target)}";

    public static string Times(int amount) => "×" + Digits.Of(amount);

    public static string Percent(int amount) => Digits.Of(amount) + (LocalizeDetect.IsRight2Left ? "٪" : "%");

    public static string NameOf(string prefabName) => KindOf(prefabName)?.Name ?? "";

    public static string LevelOf(string prefabName) => Format("Script/Chest_Tier", KindOf(prefabName)?.ItemLevel ?? 1);

    /// <summary>Empty for the rarities that are no rank.</summary>
    public static string RarityOf(string prefabName) =>
        KindOf(prefabName)?.Rarity is { Rareness: >= RarityID.Common and <= RarityID.Mythical } rarity ? rarity.Name : "";

    public static MatchObjectDefinition? KindOf(string prefabName) =>
        MatchObjectDefinition.Definitions.TryGetValue(prefabName, out var kind) ? kind : null;
}
