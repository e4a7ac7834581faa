/*
 * Logs sharing operations instead of carrying them out; those with an answer report success, and
 * two throw.
 */
using System.Runtime.CompilerServices;
using Quillmere.Engine;

namespace Quillmere.Devices;

/// <summary>For runs in the editor: each operation writes its name to the log.</summary>
public sealed class WindowsShare
{
    public float Version => Environment.OSVersion.Version.Major;

    public bool DisplayGamePage() => Log();

    public bool GetAppExistence() => Log();

    public bool OpenGoldenTGPage() => Log();

    public bool OpenInstagramPage() => Log();

    public bool OpenTGPage() => Log();

    public bool RateToApp() => Log();

    public void SharePicture() => Log();

    public void ShareText() => Log();

    /// <summary>
    /// Throws instead of logging, as ShareSMSText does, so a caller in the editor has to expect it.
    /// </summary>
    public void ShareForTG() => throw new NotImplementedException("The editor has no Telegram.");

    public void ShareSMSText() => throw new NotImplementedException("The editor sends no text messages.");

    /// <summary>
    /// The compiler fills in the caller's name, so a call from ShareText logs "ShareText". Renaming
    /// a method changes its log line.
    /// </summary>
    private static bool Log([CallerMemberName] string operation = "")
    {
        Reports.Info(operation);
        return true;
    }
}
