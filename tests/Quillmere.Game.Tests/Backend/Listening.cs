/*
 * Gathers log lines from two sources, the program's reports and the services' logger, into one
 * queue, so that tests can search Text for what was or was not written. Disposing it ends the
 * subscription to the static event.
 */
using Quillmere.Engine;
using Quillmere.Services.Logging;

namespace Quillmere.Tests.Backend;

/// <summary>Keeps every line of the program's log and of the services'.</summary>
internal sealed class Listening : IPlugin, IDisposable
{
    private readonly System.Collections.Concurrent.ConcurrentQueue<string> _lines = [];

    public Listening()
    {
        Reports.Written += Hear;
        HWLogger.GetPluginContainer().AddPlugin(this);
    }

    public string Text => string.Join('\n', _lines);

    public void Write(LogFormatter record) => _lines.Enqueue(record.message);

    public void Dispose() => Reports.Written -= Hear;

    private void Hear(ReportLevel level, string text, Exception? exception) => _lines.Enqueue(text);
}
