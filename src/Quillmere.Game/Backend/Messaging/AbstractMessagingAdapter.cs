/*
 * Gives messaging adapters empty lifecycle methods to override where needed and a log writer for
 * their concrete type, leaving only the saving of the contact to implement.
 */
using Quillmere.Services;
using Quillmere.Services.Logging;

namespace Quillmere.Backend.Messaging;

public interface IMessagingAdapter : IService
{
    void SavePushNotificationContact();
}

public abstract class AbstractMessagingAdapter : IMessagingAdapter
{
    protected LogWriter Logger => field ??= HWLogger.GetLogWriter(GetType());

    public virtual void Awake() { }

    public virtual void Start() { }

    public virtual void Destroy() { }

    public abstract void SavePushNotificationContact();
}
