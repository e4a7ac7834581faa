/*
 * Levels that a Category switches singly; only Verbose starts off.
 */
namespace Quillmere.Services.Logging;

public enum LogLevel
{
    Verbose,
    Debug,
    Info,
    Warning,
    Critical,
    Fatal,

    /// <summary>Coloured milestone lines.</summary>
    Custom,
}
