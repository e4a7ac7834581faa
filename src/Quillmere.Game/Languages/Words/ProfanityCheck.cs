using System.Linq;
using System.Text.RegularExpressions;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Languages;

/// <summary>Keeps bad words out of the names that players give their dragons. The lists are the settings file "Profanity".</summary>
public static partial class ProfanityCheck
{
    private const string LookAlikes = "!@0123456789";
    private const string TheirLetters = "iaoizeasgtbg";

    private static WordLists Lists => Stage.Current.Content.Asset<WordLists>("Profanity") ?? new WordLists();

    [GeneratedRegex("[^a-zA-Z0-9 -]")]
    private static partial Regex NonAlphanumericReplacer { get; }

    public static bool IsProfane(string input)
    {
        var reduced = GetReducedInput(input);
        return reduced.Length >= 3 && !Lists.SafeNames.Contains(reduced)
            && Lists.BadNames.Any(word => reduced.Contains(word, StringComparison.Ordinal));
    }

    /// <summary>Small Latin letters, blanks and hyphens; digits and signs count as the letters that they look like.</summary>
    public static string GetReducedInput(string input)
    {
        var letters = input.ToLowerInvariant().Select(static c => LookAlikes.IndexOf(c) is >= 0 and var i ? TheirLetters[i] : c);
        return NonAlphanumericReplacer.Replace(string.Concat(letters), "");
    }

    public static void ShowNameNotAllowedModal(string input, Action? callback = null) => PopupManager.Show(
        ModalGeneric1ButtonDefinition.Presets.Simple1Button(
            ScriptLocalization.Get("Script/Dialog_ProfaneName_Header"),
            $"{PlayerText.WithoutTags(input)}\n\n{ScriptLocalization.Get("Script/Dialog_ProfaneName_Body")}",
            ScriptLocalization.Get("Script/Button_Okay"), obscureScreen: true, callback, confirmCallback: null),
        PopupAdditionMode.STACK);

    private sealed class WordLists
    {
        public HashSet<string> BadNames { get; init; } = [];

        /// <summary>Whole names that are fine although a bad word stands in them.</summary>
        public HashSet<string> SafeNames { get; init; } = [];
    }
}
