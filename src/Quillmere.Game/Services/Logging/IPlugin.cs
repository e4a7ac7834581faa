namespace Quillmere.Services.Logging;

/// <summary>A sink of log lines. It drops those whose category has their level switched off.</summary>
public interface IPlugin
{
    void Write(LogFormatter record);
}
