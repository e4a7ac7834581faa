using Quillmere.Core;

namespace Quillmere.Interface;

/// <summary>Serves the whole interface: places on the screen, numbers that count up, and the old name of the <see cref="ErrorSink"/>.</summary>
public sealed partial class GuiManager : Singleton<GuiManager>
{
    public static void ErrorMessage(string message) => ErrorSink.Report(message);

    /// <param name="message">The text.</param>
    /// <param name="showTrace">Makes no difference.</param>
    public static void ErrorMessage(string message, bool showTrace)
    {
        _ = showTrace;
        ErrorSink.Record(message);
    }

    public static void ErrorMessage(Exception exception, string message = "") => ErrorSink.Record(exception, message);

    /// <summary>A line for developers, which nothing shows any more.</summary>
    public static void Message(string message) => _ = message;
}
