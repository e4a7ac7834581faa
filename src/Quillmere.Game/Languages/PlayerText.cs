using System.Linq;
using System.Text;
using Quillmere.Engine.Widgets;

namespace Quillmere.Languages;

/// <summary>Texts that a player or a server wrote. They come as they were typed, and nothing in them may count as markup.</summary>
public static class PlayerText
{
    /// <summary>Shows such a text on a label of its own, in the direction of its script whatever language the game speaks.</summary>
    public static void ShowPlayerText(this Label label, string? text)
    {
        text ??= "";
        (label.HasMarkup, label.RunsFromRight) = (false, CPRConverter.isFR(text));
        label.Text = Shape(text.ReplaceLineEndings("\n"));
    }

    /// <summary>The form in which it may stand inside a text of the game, where markup is obeyed.</summary>
    public static string ForMarkup(string? text) => Shape(WithoutTags(text ?? ""));

    /// <summary>Turns the brackets with which tags begin and end into harmless ones.</summary>
    public static string WithoutTags(string text) => text.Replace('[', '(').Replace(']', ')').Replace('<', '‹').Replace('>', '›');

    /// <summary>The form that labels draw.</summary>
    public static string Shape(string typed) => CPRConverter.isFR(typed) ? Typesetter.Set(typed, hasTags: false) : typed;

    /// <summary>The way back, for a line that was stored shaped and is to be edited.</summary>
    public static string Unshape(string shaped)
    {
        if (!shaped.Any(IsRightToLeft))
            return CPRConverter.ToEnglishNumber(shaped);

        var typed = new StringBuilder();
        for (var end = shaped.Length; end > 0;)
        {
            var start = end - 1;
            if (!RunsFromLeft(shaped[start]))
            {
                AppendTyped(typed, shaped[start], start > 0 ? shaped[start - 1] : ' ');
                end = start;
                continue;
            }

            for (var i = start; i >= 0 && !IsRightToLeft(shaped[i]); i--)
                if (RunsFromLeft(shaped[i]))
                    start = i;
            typed.Append(CPRConverter.ToEnglishNumber(shaped[start..end]));
            end = start;
        }

        return typed.ToString();
    }

    private static bool IsRightToLeft(char c) => char.IsLetter(c) && (CPRConverter.isFRToPR(c) || c is >= '\uFB50' and <= '\uFDFF');

    private static bool RunsFromLeft(char c) => char.IsLetterOrDigit(c) && !IsRightToLeft(c);

    /// <summary>Where two letters could have joined and did not, a half-space had been typed.</summary>
    private static void AppendTyped(StringBuilder typed, char shape, char next)
    {
        if (ArabicLetter.TypedFormOf(shape) is not { } letters)
        {
            typed.Append(Typesetter.Mirror(shape));
            return;
        }

        typed.Append(letters);
        if (IsRightToLeft(next) && ArabicLetter.TypedFormOf(next) is not null
            && ArabicLetter.TryGet(letters[^1], out var letter) && letter.JoinsNext && shape != letter.Initial && shape != letter.Medial)
        {
            typed.Append('\u200C');
        }
    }
}
