/*
 * The shape of EventDispatcher's callbacks; payload is null when the dispatch gives none.
 */
namespace Quillmere.Services.Events;

public delegate void EventDispatchAction(string eventType, Dictionary<string, object>? payload);
