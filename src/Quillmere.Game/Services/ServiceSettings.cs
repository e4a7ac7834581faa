using Quillmere.Engine;

namespace Quillmere.Services;

/// <summary>
/// Secrets, tokens and addresses, which differ from build to build. They come from the settings file "Services", which is
/// in no repository; without it the made-up values of "Services.example" serve.
/// </summary>
public sealed class ServiceSettings
{
    private static readonly ServiceSettings _none = new();

    /// <summary>Signs requests to our servers and proves their answers: 61 letters and digits.</summary>
    public string SharedSecret { get; init; } = "";

    /// <summary>Proves the answers of the data-policy server: 32 letters and digits.</summary>
    public string DataPolicySecret { get; init; } = "";

    /// <summary>Ends in "/v2".</summary>
    public string DataPolicyServer { get; init; } = "";

    public string TermsOfServicePage { get; init; } = "";

    public string PrivacyPolicyPage { get; init; } = "";

    /// <summary>What the law wants said about advertising.</summary>
    public string LegalAdsPage { get; init; } = "";

    // What stands before the name of a channel, a profile or a package in the address of its page.
    public string TelegramPages { get; init; } = "";

    public string InstagramPages { get; init; } = "";

    public string BazaarPages { get; init; } = "";

    /// <summary>The game's id at Tellurant: 7 digits.</summary>
    public string ParentCompanyAppId { get; init; } = "";

    /// <summary>The game's token at the attribution service: 12 lower-case letters and digits.</summary>
    public string AttributionAppToken { get; init; } = "";

    /// <summary>6 letters and digits, like the tokens of all other events.</summary>
    public string AttributionRevenueEventToken { get; init; } = "";

    /// <summary>The token of each milestone.</summary>
    public Dictionary<string, string> AttributionEventTokens { get; init; } = [];

    // The game's id at the network that has its videos, and that of their place.
    public string AdAppId { get; init; } = "";
    public string AdPlacementId { get; init; } = "";

    /// <summary>The mediator's id of each slot for ads, under a key such as "MOBILE/REWARDED_VID".</summary>
    public Dictionary<string, string> AdUnitIds { get; init; } = [];

    public string VendorPaymentServer { get; init; } = "";

    /// <summary>The game's page in its store.</summary>
    public string StorePage { get; init; } = "";

    /// <summary>The form of support; without one it is "/support" on the game's server.</summary>
    public string SupportPage { get; init; } = "";

    public string BazaarStorePage { get; init; } = "";

    public string MyketStorePage { get; init; } = "";

    // The game's own pages, and those of the two studios behind it.
    public string InstagramPage { get; init; } = "";

    public string TelegramPage { get; init; } = "";

    public string PublisherInstagramPage { get; init; } = "";

    public string PublisherSite { get; init; } = "";

    public string MakerSite { get; init; } = "";

    public string ModerationServer { get; init; } = "";

    /// <summary>Where players write to.</summary>
    public string SupportMail { get; init; } = "";

    /// <summary>The site where developers file issues, and their account there.</summary>
    public string IssueTracker { get; set; } = "";

    public string IssueTrackerUser { get; set; } = "";

    public string IssueTrackerPassword { get; set; } = "";

    // Pages for the browser. Where one is empty, its button is hidden.
    public string WebSite { get; init; } = "";

    public string HintsPage { get; init; } = "";

    public string HelpPage { get; init; } = "";

    /// <summary>The search of a social network, up to where the word follows.</summary>
    public string HashtagSearch { get; init; } = "";

    /// <summary>The build has no values of its own, so nobody is at its addresses.</summary>
    public static bool AreMadeUp => Stage.Current.Content.Asset<ServiceSettings>("Services") is null;

    /// <summary>Has the asset map and the bundles; empty in a build that downloads none.</summary>
    public string ContentServer { get; init; } = "";

    // What stands before the paths of our servers.
    public string CrmServer { get; init; } = "";
    public string ABTestServer { get; init; } = "";
    public string VerificationServer { get; init; } = "";
    public string InstrumentsServer { get; init; } = "";
    public string AnalyticsServer { get; init; } = "";
    public string AnalyticsSandboxServer { get; init; } = "";

    // The same for Tellurant's. A key pair is key and secret, 32 hexadecimal digits each, joined by "|".
    public string OfferServer { get; init; } = "";
    public string OfferKeyPair { get; init; } = "";
    public string MessagingServer { get; init; } = "";
    public string MessagingKeyPair { get; init; } = "";
    public string RiskServer { get; init; } = "";
    public string RiskSecret { get; init; } = "";

    /// <summary>Of the sender of push messages: 12 digits.</summary>
    public string PushProjectNumber { get; init; } = "";

    // Encipher the files of our analytics: 32 hexadecimal digits each.
    public string AnalyticsStoreKey { get; init; } = "";
    public string AnalyticsStoreVector { get; init; } = "";

    /// <summary>For each event that Metrix is to get, its id there.</summary>
    public Dictionary<string, string> MetrixEventIds { get; init; } = [];

    public static ServiceSettings Current
    {
        get
        {
            var content = Stage.Current.Content;
            return content.Asset<ServiceSettings>("Services") ?? content.Asset<ServiceSettings>("Services.example") ?? _none;
        }
    }
}
