/*
 * Turns the command line into one record that the rest of the program can only read. Read starts
 * from the defaults and walks the words from left to right: a switch sets a flag, other options
 * take the next word through Value, and Size and LanguageIn check theirs. An option given twice
 * keeps its last value. Bad input ends in a FormatException, which Program.Run turns into a
 * message and exit code 1.
 */
using System.Globalization;

namespace Quillmere.Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Help = """
        Quillmere: merge three alike to grow the next kind.

          --fullscreen            start in full screen (Alt+Enter changes it)
          --size WIDTHxHEIGHT     size of the window, or of a picture
          --data FOLDER           keep saves and settings there
          --development           a development build: with consoles, cheats and tools
          --stand-ins             with a pretended server, store and ad network, and saves of its own (./play only)
          --server ADDRESS        with --stand-ins: on the game server of another window, as a second device (it tells the address)
          --event PHASE           with --stand-ins: the live event is announced, running or ended
          --gateway               with --stand-ins: sell through a payment page in the browser
          --scene NAME            begin in that scene, for developers ("Gallery" shows the widgets)
          --level ID              open that level after loading, such as Level_Grasslands_2
          --picture FILE          without a window: render the scene or template to a PNG and end
          --template NAME         what --picture shows instead of a scene
          --seconds N             let N seconds pass before the picture is taken
          --language CODE         fa or en
          --check                 check all content, name every mistake, and end
          --first-picture         open the window, say after how many seconds it showed something, and end
          --first-map             the same for the world map, painted and uncovered
        """;

    public bool Fullscreen { get; private set; }

    public bool Development { get; private set; }

    public int Width { get; private set; } = 1280;

    public int Height { get; private set; } = 720;

    /// <summary>
    /// Null leaves the folder as it is for play, but makes --picture work in a temporary one that
    /// is deleted afterwards.
    /// </summary>
    public string? Data { get; private set; }

    public string? Scene { get; private set; }

    public string? Level { get; private set; }

    /// <summary>
    /// Null means play in a window: Program.Run decides by this once help and the check are ruled
    /// out.
    /// </summary>
    public string? Picture { get; private set; }

    public string? Template { get; private set; }

    public float Seconds { get; private set; } = 1;

    public string? Language { get; private set; }

    public bool Check { get; private set; }

    /// <summary>
    /// Tested before FirstMap, so with both the program ends at the first scene.
    /// </summary>
    public bool FirstPicture { get; private set; }

    public bool FirstMap { get; private set; }

    /// <summary>
    /// Wins over the other options, but only once all words are read: a bad one still throws.
    /// </summary>
    public bool ShowHelp { get; private set; }

    /// <exception cref="FormatException">An option is unknown or its value makes no sense.</exception>
    public static Options Read(string[] words)
    {
        var options = new Options();
        for (var i = 0; i < words.Length; i++)
        {
            // Moves the loop's own index, so that the value isn't read as an option next. With
            // "--size 800x600 --check", i goes from 0 to 1 here and the loop continues at 2. When
            // the value is missing or empty, i has already moved, so words[i - 1] names the
            // option.
            string Value() =>
                ++i < words.Length && words[i].Length > 0 ? words[i] : throw new FormatException($"{words[i - 1]} needs a value.");
            switch (words[i])
            {
                case "--fullscreen": options.Fullscreen = true; break;
                case "--development": options.Development = true; break;
                case "--size": (options.Width, options.Height) = Size(Value()); break;
                case "--data": options.Data = Value(); break;
                case "--scene": options.Scene = Value(); break;
                case "--level": options.Level = Value(); break;
                case "--picture": options.Picture = Value(); break;
                case "--template": options.Template = Value(); break;
                // A point marks the fraction whatever the system's language, and text that is no
                // number throws the FormatException that Read announces.
                case "--seconds": options.Seconds = float.Parse(Value(), CultureInfo.InvariantCulture); break;
                case "--language": options.Language = LanguageIn(Value()); break;
                case "--check": options.Check = true; break;
                case "--first-picture": options.FirstPicture = true; break;
                case "--first-map": options.FirstMap = true; break;
                case "--help" or "-h": options.ShowHelp = true; break;
                default: throw new FormatException($"Unknown option {words[i]}; --help lists them.");
            }
        }

        return options;
    }

    /// <summary>
    /// Case counts: "EN" is refused.
    /// </summary>
    private static string LanguageIn(string text) =>
        text is "fa" or "en" ? text : throw new FormatException($"\"{text}\" is neither fa nor en.");

    private static (int Width, int Height) Size(string text)
    {
        // "1280x720" gives two parts; "1280" and "1x2x3" don't and are refused. So is "300x720",
        // as 300 is below 320. The limits themselves are allowed.
        var parts = text.Split('x');
        return parts.Length == 2
            && int.TryParse(parts[0], CultureInfo.InvariantCulture, out var width) && width is >= 320 and <= 8192
            && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var height) && height is >= 240 and <= 8192
                ? (width, height)
                : throw new FormatException($"\"{text}\" is no size such as 1280x720.");
    }
}
