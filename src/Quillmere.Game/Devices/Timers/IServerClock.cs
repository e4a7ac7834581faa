namespace Quillmere.Devices;

/// <summary>Asks a server for its time.</summary>
public interface IServerClock
{
    /// <param name="onSuccess">Gets the seconds since 1970 in UTC.</param>
    /// <param name="onError">Gets what went wrong.</param>
    void GetUtc(Action<double> onSuccess, Action<Exception> onError);
}
