using System.Text;

namespace Quillmere.Languages;

// For texts that mix scripts and carry tags.
public static partial class CPRConverter
{
    /// <summary>Shapes the parts between Latin letters, tags included, and leaves the letters where they are.</summary>
    public static string ToPRDetectColor(string text)
    {
        var shaped = new StringBuilder(text.Length);
        var waiting = new StringBuilder();
        var inSpan = false;
        foreach (var c in text)
        {
            var opens = c is '{' or '[';
            if (inSpan || opens || isFR(c))
            {
                waiting.Append(c);
                inSpan = inSpan ? c is not ('}' or ']') : opens;
                continue;
            }

            shaped.Append(faConvertLine(waiting)).Append(c);
            waiting.Clear();
        }

        return shaped.Append(faConvertLine(waiting)).ToString();
    }

    /// <summary>Shapes the text after each tag by itself and puts the last part first, each with its tag still in front.</summary>
    public static string ToPRDetectColorNew(string text)
    {
        var shaped = "";
        var (tag, part) = ("", "");
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '[')
            {
                part += text[i];
                continue;
            }

            if (tag.Length > 0)
                Emit();
            var end = text.IndexOf(']', i);
            end = end < 0 ? text.Length - 1 : end;
            tag += text[i..(end + 1)];
            i = end;
        }

        Emit();
        return shaped;

        void Emit()
        {
            if (string.IsNullOrWhiteSpace(part))
                return;

            shaped = tag + faConvertLine(part) + shaped;
            (tag, part) = ("", "");
        }
    }

    /// <summary>Shapes a line in which blanks, digits and punctuation run with the script; tags and placeholders stay whole.</summary>
    public static StringBuilder faConvertLine(StringBuilder line)
    {
        var shaped = new StringBuilder(Shape(line.ToString(), isFR, opening: "{[", closing: "}]"));
        var inSpan = false;
        for (var i = 0; i < shaped.Length; i++)
        {
            inSpan = inSpan ? shaped[i] is not ('}' or ']') : shaped[i] is '{' or '[';
            if (!inSpan)
                shaped[i] = Replace(shaped[i]);
        }

        return shaped;
    }

    /// <summary>A Latin digit becomes the one of the script.</summary>
    public static char Replace(char c) => char.IsAsciiDigit(c) ? (char)(c - '0' + FirstDigit) : c;
}
