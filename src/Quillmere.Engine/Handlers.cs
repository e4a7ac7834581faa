namespace Quillmere.Engine;

/// <summary>Calls what was bound to an event one by one, so that a failing handler doesn't keep the others from running.</summary>
public static class Handlers
{
    public static void Run(Action? handlers, object source)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler();
            }
            catch (Exception exception)
            {
                Report(source, exception);
            }
        }
    }

    public static void Run<T>(Action<T>? handlers, T value, object source)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(value);
            }
            catch (Exception exception)
            {
                Report(source, exception);
            }
        }
    }

    private static void Report(object source, Exception exception) => Reports.Error($"A handler of {source} failed.", exception);
}
