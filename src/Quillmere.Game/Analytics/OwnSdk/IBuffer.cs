namespace Quillmere.Analytics.OwnSdk;

/// <summary>Keeps events, also from run to run, until the server has them.</summary>
public interface IBuffer
{
    void Send(Event added);

    void Persist();

    /// <summary>Tries to send the oldest.</summary>
    void KickQueue();

    void DestroyBuffer();

    bool HasPendingEvents();
}
