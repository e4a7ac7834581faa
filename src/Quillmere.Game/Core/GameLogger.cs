using System.Globalization;
using System.IO;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Core;

/// <summary>A file for the notes of developers; other builds write none.</summary>
public static class GameLogger
{
    /// <summary>Not a ".txt": those are save files.</summary>
    public static string path => Path.Combine(DataFolder.Path, $"Logs{Preferences.Current.GetInt("LogCounter")}.log");

    public static bool isDeveloperBuild { get; set; }

    public static void WriteString(bool needLogTime, string log)
    {
        if (isDeveloperBuild)
            File.AppendAllText(path,
                (needLogTime ? Clock.Current.LocalNow.ToString(CultureInfo.CurrentCulture) + "\n" : "") + log + Environment.NewLine);
    }

    internal static void Reset() => isDeveloperBuild = false;
}
