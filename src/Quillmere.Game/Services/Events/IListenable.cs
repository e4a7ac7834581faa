namespace Quillmere.Services.Events;

/// <summary>An object that others listen to; <see cref="ListenableExtensions"/> does the rest.</summary>
public interface IListenable<T> where T : notnull
{
    EventBroadcaster<T> Broadcaster { get; }
}
