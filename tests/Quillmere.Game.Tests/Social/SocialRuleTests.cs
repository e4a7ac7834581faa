/*
 * Checks single rules of the social features, from camp names and gift cooldowns to portraits,
 * referral codes and warnings. Tests of pure functions call them directly; the others build their
 * own stage and dispose of it at the end. On a GameStage a test sets the clock or the HTTP answer
 * itself, while on a ScreenStage it opens screens, lets them settle and then taps or reads labels
 * by name.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Devices;
using Quillmere.Engine.Network;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Social;
using SkiaSharp;

namespace Quillmere.Tests.Social;

public class SocialRuleTests
{
    [TestCase("Do Not Mow", true)]
    [TestCase("WWW.camp", true)]
    [TestCase(" w ww.camp", false)]
    [TestCase("camp.c om ", false)]
    [TestCase("a:_//b", false)]
    [TestCase(" ._ ", false)]
    public void ACampIsNoWebAddress(string name, bool isValid) =>
        Assert.That(Component_View_EditCampProfile.IsValidCampName(name), Is.EqualTo(isValid));

    /// <summary>
    /// Equal scores give a spread of zero, and int.MaxValue to int.MinValue is a spread of
    /// 4,294,967,295, more than an int holds; neither may upset the division into fifths. A missing
    /// header is turned into 0 before comparing, so these cases do not tell it from header 0.
    /// </summary>
    [TestCase(new[] { 1000, 900, 500, 100 }, new[] { 0, 0, 2, 4 })]
    [TestCase(new[] { 7, 7 }, new[] { 0, 0 })]
    [TestCase(new[] { 7, 6, 5 }, new[] { 0, 4, 0 })]
    [TestCase(new[] { int.MaxValue, int.MinValue }, new[] { 0, 4 })]
    public void HeadersMarkTheFifthsThatHoldSomebody(int[] scores, int[] headers) =>
        Assert.That(HWCompetitionLeaderboardModal.HeadersOf(scores, headers: 5).Select(static header => header ?? 0), Is.EqualTo(headers));

    [Test]
    public void ACooldownWhoseBeginningWasLostStillEnds()
    {
        using var stage = new GameStage();
        // Five gifts are sent but no starting time is recorded. The next call has to start the
        // wait from now, or the cooldown would have no end to reach.
        FriendManager.giftsSent = 5;
        FriendManager.IsGiftingInCooldown(); // notices that nobody knows when it began
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddSeconds(FriendManager.TimeUntilGifting - 1));
        Assert.That(FriendManager.IsGiftingInCooldown());
        // The clock now stands exactly on the end of the wait, which already counts as over; one
        // second earlier it did not. All five gifts are available again.
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddSeconds(1));
        Assert.That((FriendManager.IsGiftingInCooldown(), FriendManager.numberOfGiftsLeftToSend), Is.EqualTo((false, 5)));
    }

    /// <summary>
    /// A roster below the limit is shown whole: 3 owned give 3 shown.
    /// </summary>
    [TestCase(40, 20)]
    [TestCase(50, 20)]
    [TestCase(3, 3)]
    public void AVisitorSeesAtMostTwentyDragons(int owned, int shown)
    {
        using var stage = new GameStage();
        var roster = Enumerable.Range(0, owned).Select(static _ => new SaveData_DrawnObject());
        Assert.That(DragonCatalog.Choose([.. roster]), Has.Count.EqualTo(shown));
    }

    [TestCase("https://pictures.example.org/me.png", 64, true)]
    [TestCase("https://pictures.example.org/huge.png", 3000, false)]
    [TestCase("file:///me.png", 64, false)]
    [TestCase("logo", 64, false)]
    public void APortraitComesOnlyFromTheWebAndWithinLimits(string address, int width, bool isShown)
    {
        using var stage = new GameStage();
        using var photo = new SKBitmap(width, 8);
        using var file = photo.Encode(SKEncodedImageFormat.Png, 100);
        // A valid PNG is served for whatever address is asked, so a refused case fails by its
        // scheme or its size and not for want of a picture. Refused portraits fall back to
        // Profile_picture_9.
        stage.Http.Answer = _ => new HttpAnswer(200, file.ToArray());
        var portrait = stage.Templates.Create("CampProfilePic")!.Get<Component_View_CampProfilePic>()!;

        portrait.Init(address);
        stage.Run(seconds: 0.2f);

        Assert.That(portrait.ProfilePicture!.PictureName, isShown ? Does.StartWith("photo") : Is.EqualTo("Profile_picture_9"));
    }

    [TestCase("Profile_picture_3", 3)]
    [TestCase("https://pictures.example.org/me.png", 1)]
    public void TheEditorMarksTheAccountsPortraitOrTheFirst(string portrait, int marked)
    {
        using var stage = new ScreenStage(Place.Camp);
        LoginManager.PictureProfile = portrait;
        stage.Open("ModalEditCamp");
        stage.Settle();

        var portraits = stage.Find<Component_View_EditCampProfile>()!.ProfilePics;
        // FindIndex gives -1 when nothing is highlighted, which becomes 0 here and matches no
        // case. Profile_picture_3 sits at index 2 and so counts as 3.
        Assert.That(portraits.FindIndex(static one => one.Highlight!.Active) + 1, Is.EqualTo(marked));
    }

    [Test]
    public void TheCodeOfAFriendCanBeTypedAtOnceEachTimeItIsAskedFor()
    {
        using var stage = new ScreenStage();
        ReferralManager.Show_ReferralMainPage();
        // Nothing taps the text field before typing, so it has to take the keys by itself. The
        // second round would also fail if "TEACUP" were still in the field.
        foreach (var code in (string[])["TEACUP", "KETTLE"])
        {
            stage.Settle();
            stage.Tap("ToEnter");
            stage.Settle();
            stage.Type(code);
            stage.Step();
            Assert.That(stage.Find<Component_View_Modal_ReferralEnterInvitationCode_App>()!.codeIF.Text, Is.EqualTo(code));
            stage.Tap("Enter/Close");
        }
    }

    [Test]
    public void TheNewsLeadToThePublishersPage()
    {
        using var stage = new ScreenStage();
        ReferralManager.Show_ReferralMainPage();
        stage.Settle();

        stage.Tap("Follow");

        Assert.That(((TestDevice)Device.Current).Opened, Is.EqualTo([ServiceSettings.Current.PublisherInstagramPage]));
    }

    [Test]
    public void AWarningIsShownOnceAndNothingSocialShowsWithoutAServer()
    {
        using var stage = new ScreenStage();
        // Written to the database before the restart, so that the game finds the warning as it
        // would at a launch.
        HWServices.GetDB().SetString("user_status_info", """{"incidentTag":"t1","reasonId":"other","state":"WARNED"}""", flush: true);
        stage.Restart();
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Camp);
        stage.Run(seconds: 2);

        Assert.That(stage.Read("ReportReasonLabel"), Is.EqualTo("Something else"));
        // A cleared state is what keeps the warning from being shown a second time.
        Assert.That(HWServices.GetPulsegateService().GetUserState().IsClear());
        // This stage never joins a server, so even the icon for a disabled hub has to stay away.
        Assert.That(stage.Shows("FriendHubButton") || stage.Shows("FriendHubDisabledIcon"), Is.False);
    }
}
