using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using Quillmere.Engine;

namespace Quillmere.DevTools;

/// <summary>Lists the codes of characters, for whoever prepares a type face.</summary>
public sealed class CreatFontTextMesh : Component
{
    /// <summary>The characters to list.</summary>
    public string temps = "";

    /// <summary>Names a text resource with hexadecimal codes and ranges of them: "20, 600-603".</summary>
    public string _text = "";

    public static string getindexHex(int hexString) => hexString.ToString("x", CultureInfo.InvariantCulture);

    public static string ConvertStringToHex(string input, Encoding encoding) => Convert.ToHexString(encoding.GetBytes(input));

    /// <summary>The sum of the bytes.</summary>
    /// <exception cref="FormatException">The text is no row of pairs of hexadecimal digits.</exception>
    public static int ConvertHexStringToInt(string hexInput) => Convert.FromHexString(hexInput).Sum(static value => value);

    /// <summary>Spells out the ranges of a list, each without its end. Every item follows a comma.</summary>
    /// <exception cref="FormatException">A range is not hexadecimal.</exception>
    public static string Expand(string list) => string.Concat(list.Split(',').SelectMany(CodesOf).Select(static code => "," + code));

    public void ff() => Reports.Info(string.Concat(temps.Select(static c => "," + getindexHex(c))));

    /// <summary>Writes all codes to the log and to "lk.txt" in the working directory.</summary>
    public void startgetcharaketr()
    {
        var codes = Expand(Stage.Content.Text(_text) ?? "");
        Reports.Info(codes);
        File.WriteAllText("lk.txt", codes);
    }

    private static IEnumerable<string> CodesOf(string item)
    {
        if (item.IndexOf('-', StringComparison.Ordinal) is not (> 0 and var dash))
            return [item];

        var (first, end) = (Read(item[..dash]), Read(item[(dash + 1)..]));
        return Enumerable.Range(first, Math.Max(0, end - first)).Select(getindexHex);

        static int Read(string code) => int.Parse(code, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
    }
}
