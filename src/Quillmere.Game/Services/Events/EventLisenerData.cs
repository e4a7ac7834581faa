namespace Quillmere.Services.Events;

public sealed class EventLisenerData(string eventType, EventDispatchAction dispatchCallback, bool dispatchOnce)
{
    public string EventType { get; } = eventType;

    public EventDispatchAction DispatchCallback { get; } = dispatchCallback;

    /// <summary>Tells this listener from others with the same callback.</summary>
    public string ListenerRef { get; } = Guid.NewGuid().ToString();

    public bool DispatchOnce { get; } = dispatchOnce;
}
