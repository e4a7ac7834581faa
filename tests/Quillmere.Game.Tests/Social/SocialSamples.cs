/*
 * Brings the social screens into states worth looking at, one method for each state, marked with
 * Sample and, where it matters, the place to start from. Samples that need a server go through
 * Online, which connects and joins one before it runs the sample's own steps; the others open
 * their dialog directly or by way of the referral page. A method leaves the stage as it is to be
 * seen, so a step added at its end changes the result.
 */
using Quillmere.Interface;
using Quillmere.Services.Utilities;
using Quillmere.Social;
using Quillmere.StandIns;
using Quillmere.Tests.Progress;

namespace Quillmere.Tests.Social;

internal static class SocialSamples
{
    /// <summary>
    /// Makes a new object on each access, so a dialog that changes its friend does not affect
    /// another sample.
    /// </summary>
    private static HWUserModel.Friend Inkblot => new() { UserName = "inkblot", ProfilePicUrl = "Profile_picture_12" };

    [Sample(Place.Map)]
    public static void FirstCall(ScreenStage stage) => Online(stage, _ =>
    {
        stage.Enter("Level_Home");
        LiveEventSamples.Buttons(stage);
    });

    [Sample(Place.Camp)]
    public static void Friends(ScreenStage stage) => Online(stage, _ =>
    {
        stage.OpenHub();
        stage.Press("ninepebbles", "GiftAvailableContainer");
    });

    [Sample(Place.Camp)]
    public static void FriendsEdited(ScreenStage stage) => Online(stage, _ => stage.OpenHub("Edit"));

    [Sample(Place.Camp)]
    public static void NoFriends(ScreenStage stage) => Online(stage, server =>
    {
        // Online has joined already, so the account exists. The flag has to be set before the hub
        // opens and asks for its friends.
        server.AccountNamed("Marigold")!.IsWelcomed = true;
        stage.OpenHub();
    });

    [Sample(Place.Camp)]
    public static void Failed(ScreenStage stage) => Online(stage, server =>
    {
        stage.OpenHub();
        // Refusing starts only after the hub has opened, so that the hub itself is filled and just
        // the inbox meets the error.
        server.Mood = static _ => Trouble.Refuse;
        stage.Press("ToInbox");
    });

    [Sample(Place.Camp)]
    public static void Waiting(ScreenStage stage) => Online(stage, _ =>
    {
        stage.OpenHub();
        // Answers are held back only from here on: the hub is complete, and the list behind ToFind
        // stays in its waiting state.
        stage.Http.HoldBack();
        stage.Tap("ToFind");
    });

    [Sample]
    public static void NoLine(ScreenStage stage) => FriendManager.ShowGenericError();

    [Sample(Place.Camp)]
    public static void Inbox(ScreenStage stage) => Online(stage, _ => stage.OpenHub("ToInbox"));

    [Sample(Place.Camp)]
    public static void Find(ScreenStage stage) => Online(stage, _ => stage.OpenHub("ToFind"));

    [Sample(Place.Camp)]
    public static void Leaderboard(ScreenStage stage) => Online(stage, _ => stage.OpenHub("WorldRanks"));

    [Sample(Place.Camp)]
    public static void Visit(ScreenStage stage) => Online(stage, server => stage.Visit(server, "golabkhatun"));

    [Sample(Place.Camp)]
    public static void VisitFull(ScreenStage stage) => Online(stage, server => stage.Visit(server, "grandnap"));

    [Sample(Place.Camp)]
    public static void VisitGrey(ScreenStage stage) => Online(stage, server => stage.Visit(server, "inkblot"));

    [Sample(Place.Camp)]
    public static void Profile(ScreenStage stage) => stage.Open("ModalEditCamp");

    [Sample]
    public static void BlockOrReport(ScreenStage stage) => FriendManager.ShowBlockOrReportUser(Inkblot, onBlockAction: null);

    [Sample]
    public static void Block(ScreenStage stage) =>
        stage.Open(new ModalBlockUnBlockDefinition(isBlockAction: true, Inkblot, onAction: null));

    [Sample]
    public static void Report(ScreenStage stage) => stage.Open(new ModalReportDefinition(Inkblot));

    [Sample]
    public static void Thanks(ScreenStage stage) => stage.Open("Modal_ReportOkay");

    [Sample]
    public static void Warning(ScreenStage stage) =>
        stage.Open(new ModalReportReceivedDefinition(new("WARNED") { reasonId = "offensive_camp" }));

    /// <summary>
    /// The end of the ban is reckoned from the current time, so it is still running whenever the
    /// sample is made.
    /// </summary>
    [Sample]
    public static void Ban(ScreenStage stage) => stage.Open(new ModalBanReceivedDefinition(
        new("BANNED") { reasonId = "inappropriate_name", expireTimestamp = TimeUtils.GetEpochTimestamp() + 100_000 }));

    [Sample]
    public static void Referrals(ScreenStage stage) => ReferralManager.Show_ReferralMainPage();

    [Sample]
    public static void OwnCode(ScreenStage stage)
    {
        // Set before the page opens, so that there is a code to show on it.
        ReferralManager.SetUserReferralID("TEACUP");
        TapOnReferrals(stage, "ToInvite");
    }

    [Sample]
    public static void EnterCode(ScreenStage stage) => TapOnReferrals(stage, "ToEnter");

    [Sample]
    public static void UnknownCode(ScreenStage stage)
    {
        // The page for entering a code has to be open before the refusal comes, since the sample
        // shows the two together.
        EnterCode(stage);
        ReferralManager.Refuse("Script/Referral/ReferralNotFound");
    }

    [Sample]
    public static void Page(ScreenStage stage) => TapOnReferrals(stage, "ToInstagram");

    [Sample(Place.Level)]
    public static void ShareAfterWin(ScreenStage stage) => Online(stage, _ =>
    {
        ReferralManager.SetUserReferralID("TEACUP");
        // The win has to be played up to the tally first, because the ManagerWinUI fetched next is
        // expected to be on the stage by then.
        stage.WinUpToTally();
        stage.Find<ManagerWinUI>()!.ShowRefral();
    });

    private static void TapOnReferrals(ScreenStage stage, string button)
    {
        Referrals(stage);
        // The main page has only just been asked for; settling first lets the button be in its
        // place when the tap comes.
        stage.Settle();
        stage.Tap(button);
    }

    /// <summary>
    /// Connects the stage to the server before joining, and joins before the sample's steps, which
    /// rely on an account. The world is disposed of when this returns, so whatever needs the server
    /// has to happen inside open.
    /// </summary>
    private static void Online(ScreenStage stage, Action<GameServer> open)
    {
        using var world = new OutsideWorld(folder: null, new GameServer());
        world.Connect(stage);
        stage.Join(world.Get<GameServer>());
        open(world.Get<GameServer>());
    }
}
