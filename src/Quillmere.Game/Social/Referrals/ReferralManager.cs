/*
 * Keeps the player's referral code in the preferences, shares it, and sends in the codes of
 * friends. The code is fetched when the map's instance starts, and again if the main page opens
 * while it is still empty. A friend's code goes to the server, whose answer leads either to a
 * payment through ServerCvlManager or to the info page with a reason. Most methods are static, and
 * those that need a page do nothing while no instance exists.
 */
using System.Threading.Tasks;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Market;
using Quillmere.Online;
using Quillmere.Services;

namespace Quillmere.Social;

public sealed record GetReferralCodeModel(string? Message, string? RefralCode, string? Code);

public sealed record UseReferralCodeModel(string? Message, int Gem, string? Code);

/// <summary>The player's own code, and the codes of those who brought them here. Its pages lie on the world map.</summary>
public sealed class ReferralManager : Singleton<ReferralManager>
{
    private const string CodeKey = "UserReferralID";
    private const string Accepted = "200";

    private static readonly NativeTools _nativeTool = new();

    public Component_View_Modal_ReferralMainPage_App referralMainPage = null!;

    /// <summary>Empty while the server hasn't told it.</summary>
    public static string UserReferralID => Preferences.Current.GetText(CodeKey) ?? "";

    protected override void OnStart() => SetReferralCode();

    public static void SetUserReferralID(string id) => Preferences.Current.SetText(CodeKey, id);

    /// <summary>
    /// For a signed-in player this returns before the answer is in, and UserReferralID keeps its
    /// stored value meanwhile. For anybody else the stored code is emptied at once.
    /// </summary>
    public static void SetReferralCode()
    {
        if (LoginManager.IsAutorized) // whatever the line does: an upload may be on its way
            Errand.Start(GetReferralIDFromServer());
        else
            SetUserReferralID("");
    }

    public static void Show_ReferralMainPage()
    {
        if (!Exists)
            return;

        // The page doesn't wait for this request, so a code that arrives late is seen only when a
        // label is next filled by ShowCode.
        if (UserReferralID.Length == 0)
            SetReferralCode(); // the map may have opened before the server answered
        Instance.referralMainPage.Show();
    }

    public static void OpenInfoPage(string title, string message)
    {
        if (Exists)
            Instance.referralMainPage.OpenInfoPage(title, message);
    }

    public static Task SubmitInvitationCode(string code) => SendReferralIDToServer(code);

    /// <summary>
    /// Without a build manager the market type is null, which falls to the last case, the general
    /// store page.
    /// </summary>
    public static string GetDownloadLink() => LoginManager._CvlBuildManager?.MarketType switch
    {
        MarketType.Cafebazaar_Engine or MarketType.Cafebazaar_Poolakey => ServiceSettings.Current.BazaarStorePage,
        MarketType.Myket => ServiceSettings.Current.MyketStorePage,
        _ => ServiceSettings.Current.StorePage,
    };

    public static void SendInvitationCode_Telegram() => _nativeTool.ShareToTelegram(sharePic: null, UserReferralID, GetDownloadLink());

    public static void SendInvitationCode_SMS() => _nativeTool.SendSms(UserReferralID, GetDownloadLink());

    public static void SendInvitationCode_Email() => _nativeTool.SendEmail(UserReferralID, GetDownloadLink(), "Quillmere");

    public static void SendInvitationCode_Other() => _nativeTool.ShareToOther(sharePic: null, UserReferralID, GetDownloadLink());

    public static void Open_Instagram() => Device.Current.Open(ServiceSettings.Current.PublisherInstagramPage);

    public static void OpenURL() => Device.Current.Open(ServiceSettings.Current.PublisherSite);

    /// <summary>
    /// Sets spacing and size in both cases, because the same label may show the notice at one time
    /// and the code at another.
    /// </summary>
    internal static void ShowCode(Label label)
    {
        if (UserReferralID.Length == 0)
            label.ShowTerm("NotLogined2");
        else
            label.ShowName(UserReferralID);
        (label.LetterSpacing, label.FontSize) = UserReferralID.Length == 0 ? (0, 52) : (12, 96);
    }

    internal static void Refuse(string term) => OpenInfoPage(ScriptLocalization.Get("Error"), ScriptLocalization.Get(term));

    /// <summary>
    /// A failed call empties the stored code. A call that succeeds with any code but 200 leaves it
    /// as it was, and a 200 without a referral code empties it too.
    /// </summary>
    private static async Task GetReferralIDFromServer()
    {
        var response = await NetworkService.Player.GetReferralCode<GetReferralCodeModel>();
        if (!response.IsSuccess)
            SetUserReferralID("");
        else if (response.Data is { Code: Accepted } answer)
            SetUserReferralID(answer.RefralCode ?? "");
    }

    private static async Task SendReferralIDToServer(string referralCode)
    {
        // Taken before the first await, so that the payment doesn't depend on what the field holds
        // after it.
        var cashier = ServerCvlManager.instance; // it pays even when the player has left the map meanwhile
        // Names the request by player and code. Upper case makes "ab12" and "AB12" the same
        // request here, though the server gets the code as it was passed in.
        var wanted = $"invitationWanted/{LoginManager.UserId}/{referralCode.ToUpperInvariant()}";
        var key = AnswerKey.For(wanted);
        var response = await NetworkService.Player.UseReferralCode<UseReferralCodeModel>(referralCode, key);
        // Neither payment nor message comes before this wait is over, even if the server answered
        // long ago.
        await LoginManager.AwaitDownload();
        // An answer whose key Settle turns down is dropped without payment or message. A failed
        // call skips Settle and goes on to the connection error.
        if (response.IsSuccess && !AnswerKey.Settle(wanted, key))
            return;

        if (!response.IsSuccess)
            Refuse("Dialogs/Online_Connection_Error");
        else if (response.Data is { Code: Accepted } answer)
            cashier?.ReferralGemReceived(answer.Gem);
        else if (response.Data?.Code is "404")
            Refuse("Script/Referral/ReferralNotFound");
        else if (response.Data?.Code is "403")
            Refuse("Script/Referral/ReferralUsedBefore");
        else if (response.Data?.Code is "405")
            Refuse("Script/Referral/HadInvitedBefore");
    }
}
