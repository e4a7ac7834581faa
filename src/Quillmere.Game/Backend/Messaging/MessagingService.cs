using Quillmere.Services;

namespace Quillmere.Backend.Messaging;

/// <summary>Makes this device a place where the player can be reached.</summary>
public interface IMessagingService
{
    void SavePushNotificationContact();
}

/// <summary>Hands everything to its adapters in their order. The game doesn't register it.</summary>
public sealed class MessagingService(List<IMessagingAdapter>? implementations = null) : AbstractService, IService, IMessagingService
{
    private readonly List<IMessagingAdapter> _adapters = implementations ?? [new TellurantMessagingAdapter()];

    public void Awake() => _adapters.ForEach(static adapter => adapter.Awake());

    public void Start() => _adapters.ForEach(static adapter => adapter.Start());

    public void Destroy() => _adapters.ForEach(static adapter => adapter.Destroy());

    public void SavePushNotificationContact() => _adapters.ForEach(static adapter => adapter.SavePushNotificationContact());
}
