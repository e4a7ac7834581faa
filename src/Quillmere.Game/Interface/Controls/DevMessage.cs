using Quillmere.Flow;

namespace Quillmere.Interface;

/// <summary>A text for developers, made of a message, an exception and the way that led there. Like texts are equal.</summary>
public sealed record DevMessage
{
    public DevMessage(string message, bool showTrace = false) => Message = BuildDisplayMessage(null, message, showTrace);

    public DevMessage(Exception exception, string message = "", bool showTrace = true) =>
        Message = BuildDisplayMessage(exception, message, showTrace);

    public string Message { get; }

    private static string BuildDisplayMessage(Exception? exception, string message, bool showTrace)
    {
        var text = exception is null ? message : message.Length == 0 ? exception.Message : $"Exception: {exception.Message}\n\n{message}";
        return showTrace ? text + Globals.GetStackTrace() : text;
    }
}
