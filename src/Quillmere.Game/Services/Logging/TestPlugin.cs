namespace Quillmere.Services.Logging;

/// <summary>Keeps the lines in memory.</summary>
public sealed class TestPlugin : IPlugin
{
    public readonly List<LogFormatter> stack = [];

    public void Write(LogFormatter record)
    {
        if (record.isEnabled)
            stack.Add(record);
    }

    /// <summary>The last line, which stays; none when there is none.</summary>
    public LogFormatter? Pop() => stack.Count > 0 ? stack[^1] : null;

    public void Clear() => stack.Clear();
}
