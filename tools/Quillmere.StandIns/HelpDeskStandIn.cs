using System.Globalization;
using System.Linq;
using Microsoft.AspNetCore.Builder;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.StandIns;

/// <summary>A help desk whose one page lists what the game has told it about the player.</summary>
public sealed class HelpDeskStandIn : StandIn, IHelpDesk
{
    private const string Page = "/help";

    /// <summary>Answers of support that the player has not read.</summary>
    public int UnreadCount { get; set; }

    public bool IsThere => true;

    /// <summary>What came with the last visit.</summary>
    public IReadOnlyDictionary<string, object> Metadata { get; private set; } = new Dictionary<string, object>();

    public void ShowFAQs(IReadOnlyDictionary<string, object> configuration)
    {
        Metadata = (IReadOnlyDictionary<string, object>)configuration["hs-custom-metadata"];
        UnreadCount = 0;
        Device.Current.Open(World.Address + Page);
        HWHelpshiftDelegate.Instance.helpshiftSessionEnded();
    }

    public void RequestUnreadMessagesCount(bool fromServer) =>
        HWHelpshiftDelegate.Instance.didReceiveUnreadMessagesCount(UnreadCount.ToString(CultureInfo.InvariantCulture));

    protected internal override void Serve(WebApplication server) =>
        server.MapGet(Page, () => string.Join('\n', Metadata.Select(static fact => $"{fact.Key}: {fact.Value}")));

    protected internal override void Connect(Stage stage) => HWHelpshiftUtils.Desk = this;
}
