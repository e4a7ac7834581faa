using Quillmere.Devices;
using Quillmere.Services;

namespace Quillmere.Interface;

/// <summary>Where players find answers and ask questions. What happens there it tells to <see cref="HWHelpshiftDelegate"/>.</summary>
public interface IHelpDesk
{
    void ShowFAQs(IReadOnlyDictionary<string, object> configuration);

    void RequestUnreadMessagesCount(bool fromServer);
}

/// <summary>The help desk of a build without a service for it: a page in the browser, which never writes back.</summary>
public sealed class HelpPage : IHelpDesk
{
    public void ShowFAQs(IReadOnlyDictionary<string, object> configuration)
    {
        if (ServiceSettings.Current.HelpPage is { Length: > 0 } address)
            Device.Current.Open(address);
    }

    public void RequestUnreadMessagesCount(bool fromServer) => HWHelpshiftDelegate.Instance.didReceiveUnreadMessagesCount("0");
}
