using Quillmere.Devices;
using Quillmere.Services;

namespace Quillmere.Interface;

/// <summary>Where players find answers and ask questions. What happens there it tells to <see cref="HWHelpshiftDelegate"/>.</summary>
public interface IHelpDesk
{
    bool IsThere { get; }

    void ShowFAQs(IReadOnlyDictionary<string, object> configuration);

    void RequestUnreadMessagesCount(bool fromServer);
}

/// <summary>The help desk of a build without a service for it: a page in the browser, which never writes back.</summary>
public sealed class HelpPage : IHelpDesk
{
    public bool IsThere => ServiceSettings.Current.HelpPage.Length > 0;

    public void ShowFAQs(IReadOnlyDictionary<string, object> configuration)
    {
        if (IsThere)
            Device.Current.Open(ServiceSettings.Current.HelpPage);
    }

    public void RequestUnreadMessagesCount(bool fromServer) => HWHelpshiftDelegate.Instance.didReceiveUnreadMessagesCount("0");
}
