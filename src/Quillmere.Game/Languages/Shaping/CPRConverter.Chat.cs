using System.Linq;
using Quillmere.Engine.Widgets;

namespace Quillmere.Languages;

// Chat and support messages, which are broken into lines here because their bubble is sized by the number of lines.
public static partial class CPRConverter
{
    /// <summary>Lays a typed text out for a label whose <see cref="Label.IsSpliteEnter"/> is off. Line feeds are dropped.</summary>
    /// <param name="input">As it was typed. Brackets that would begin a tag become round ones.</param>
    /// <param name="countCharackter">How wide a line may be, in the label's units.</param>
    /// <param name="CountLine">The number of breaks: 0 for one line. A text of Latin words only is left for the label to break.</param>
    /// <param name="m_Chat_lable">Measures the words.</param>
    public static string GetOnlyFRConvert(string input, int countCharackter, out int CountLine, Label m_Chat_lable)
    {
        var words = JomleClass.Split(ToEnglishNumber(PlayerText.WithoutTags(input)));
        var lines = words.Exists(static word => word.Isfr) ? SplitText(words, countCharackter, m_Chat_lable) : [SplitText2(words)];
        CountLine = lines.Count - 1;
        return GetNumberByLocalize(string.Join('\n', lines));
    }

    public static float GetSizeCharacters(string s, Label m_Chat_lable) => m_Chat_lable.Measure(GetNumberByLocalize(s));

    private static string SplitText2(List<JomleClass> words) => string.Concat(words.Select(static word => word.AfterLatin));

    /// <summary>A line grows leftwards; Latin words in a row wait, so that they keep their own order.</summary>
    private static List<string> SplitText(List<JomleClass> words, int width, Label label)
    {
        var lines = new List<string>();
        var (line, latin) = ("", "");
        foreach (var word in words.SelectMany(word => word.CutToFit(piece => Fits(faConvertLine(piece) + " "))))
        {
            var (longer, longerLatin) = word.Isfr ? (word.BeforePersian + latin + line, "") : (line, latin + word.AfterLatin);
            if (Fits(longerLatin + longer) || line.Length + latin.Length == 0)
            {
                (line, latin) = (longer, longerLatin);
                continue;
            }

            lines.Add(latin + line);
            (line, latin) = word.Isfr ? (word.BeforePersian.TrimEnd(' '), "") : ("", word.Harf);
        }

        lines.Add(latin + line);
        return lines;

        bool Fits(string text) => GetSizeCharacters(text, label) <= width;
    }
}
