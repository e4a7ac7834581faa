namespace Quillmere.Flow;

/// <summary>Shows on the loading screen who plays what; nothing to see in this build.</summary>
public interface IStartupLogging
{
    void DisplayUserId(string userid);

    void DisplayAppVersion(string version);

    void Log(string message);
}
