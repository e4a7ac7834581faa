/*
 * Covers what a device does outside the game: sharing, notifications, opening addresses and web
 * pages. Tests put a device of their own in Device.Current or use the stage's, act through the
 * game's services or screens, and read what the device recorded. Phone stands for an Android
 * device with chosen apps, LonelyDevice for one that opens no address. The notification tests move
 * or read the test clock instead of waiting.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Tests.Backend;

namespace Quillmere.Tests.Devices;

public class SharingTests
{
    /// <summary>
    /// Without a known app the text goes out as mail through a chooser. Of two known apps
    /// org.ir.talaeii wins. In the last case the direct start throws, so a plain text intent with a
    /// chooser is tried next.
    /// </summary>
    [TestCase("", "message/rfc822", null, "Choose Application")]
    [TestCase("org.telegram.messenger", "image/*", "org.telegram.messenger", null)]
    [TestCase("org.telegram.messenger org.ir.talaeii", "image/*", "org.ir.talaeii", null)]
    [TestCase("org.telegram.messenger broken", "text/plain", "org.telegram.messenger", "Choose Application")]
    public void AnInvitationGoesToTheBestAppThatThereIs(string installed, string type, string? package, string? chooser)
    {
        using var stage = new GameStage();
        var phone = new Phone(installed.Split(' '));
        Device.Current = phone;

        new NativeTools().ShareToTelegram(sharePic: null, "Z3ZA", "https://example.org");

        // Single also proves that no second intent was started after one that succeeded.
        var intent = phone.Started.Single();
        Assert.That((intent.Type, intent.Package, intent.ChooserTitle), Is.EqualTo((type, package, chooser)));
        Assert.That(intent.Text, Does.StartWith("من دارم Quillmere").And.Contain("\n Z3ZA \n"), "as it is typed, not as labels draw it");
    }

    [Test]
    public void OnADesktopSharingCopiesToTheClipboard()
    {
        using var stage = new GameStage();
        var copied = new List<string>();
        // The clipboard writer is replaced by a list, so both ways of sharing can be checked
        // without touching the system's clipboard.
        stage.Input.WriteClipboard = copied.Add;

        new NativeTools().SendSms("A&B", "link");
        new NativeTools().ShareToOther(sharePic: null, "A&B", "link");

        Assert.That(copied, Has.Count.EqualTo(2).And.All.Contain(" A&B "));
    }

    [Test]
    public void NotificationsAreScheduledOnlyForAPlayerWhoWantsThem()
    {
        using var stage = new ScreenStage();
        var (notifications, schedule) = (new HWNotifications(), (NotificationSchedule)Device.Current.Notifications);
        // Whatever the start of the stage scheduled is removed, so the empty list below is due to
        // the player's setting.
        schedule.CancelAll();
        notifications.ScheduleNotifications();
        Assert.That(schedule.Scheduled, Is.Empty);

        notifications.ToggleLocalNotifications();
        // Energy is five short of its cap and the next unit comes in 100 seconds, so it is full
        // after 100 seconds and four more whole intervals.
        Currencies.CurrencyAmounts[CurrencyID.Energy] = Currencies.CurrencyCaps[CurrencyID.Energy] - 5;
        Currencies.s_nextEnergyTime = new(secondsFromNow: 100);
        notifications.ScheduleNotifications();
        // The second call must replace the first one's notices, not add to them: three are
        // expected, not six.
        notifications.ScheduleNotifications();

        Assert.That(schedule.Scheduled.Select(static n => (n.Id, (int)(n.FireTime - Clock.Current.LocalNow).TotalSeconds)),
            Is.EqualTo(new (int?, int)[] { (1001, 86_400), (1002, 7 * 86_400), (1003, 100 + 4 * Currencies.k_energyEveryNSeconds) }));
    }

    [Test]
    public void AReminderIsShownOnceWhenItIsDueAndWithoutAServiceThereIsNoSwitch()
    {
        using var stage = new ScreenStage();
        var (device, schedule) = ((TestDevice)Device.Current, (NotificationSchedule)Device.Current.Notifications);
        // Leaving the game schedules the reminders. None is due yet, so the first call tells
        // nothing.
        stage.Pause(true);
        stage.Step();
        schedule.TellOfDue();
        Assert.That(device.Told, Is.Empty);

        ((TestClock)Clock.Current).SetUtcNow(Clock.Current.UtcNow.AddHours(13));
        // Thirteen hours later the first reminder is due. The second call must not tell it again,
        // which Unique checks.
        schedule.TellOfDue();
        schedule.TellOfDue();
        Assert.That(device.Told, Has.Member(ScriptLocalization.GetTyped("MessageNotification1")).And.Unique);

        stage.Pause(false);
        stage.Tap("SettingsButton");
        Assert.That(stage.Shows("Notices"), Is.True);
        stage.Tap("ModalSettings/Close");
        // The settings are closed and opened again, because the switch is looked for in a menu
        // opened after the notifier has gone.
        device.HasNotifier = false;
        stage.Tap("SettingsButton");
        Assert.That(stage.Shows("Notices"), Is.False);
    }

    /// <summary>
    /// Both times fit one hour for each unit missing from 7: none left gives 7 hours, 6 left gives
    /// 1. With 7 nothing is scheduled.
    /// </summary>
    [TestCase(0, 7)]
    [TestCase(6, 1)]
    [TestCase(7, null)]
    public void TheReminderOfEnergyComesLaterTheLessThereIs(int energy, double? hours)
    {
        using var stage = new ScreenStage();
        Currencies.Energy = energy;
        stage.Pause(true);
        stage.Step();
        var announced = ((NotificationSchedule)Device.Current.Notifications).Scheduled
            .SingleOrDefault(static notice => notice.Text == ScriptLocalization.GetTyped("MessageNotification7"))?.FireTime;
        // Without a notice the fire time is null, and the subtraction passes the null on for the
        // third case to expect.
        Assert.That((announced - Clock.Current.LocalNow)?.TotalHours, hours is null ? Is.Null : Is.EqualTo(hours).Within(0.01));
    }

    [Test]
    public void AnAddressThatNothingOpensCanBeCopied()
    {
        using var stage = new ScreenStage();
        Device.Current = new LonelyDevice();
        var copied = "";
        stage.Input.WriteClipboard = text => copied = text;

        // The body of the mail is what gets copied, with its escapes decoded: %20 becomes a space
        // and %21 an exclamation mark.
        Device.Current.Open("mailto:?body=Come%20to%20my%20camp%21");
        stage.Settle();
        stage.Tap("AddressNotice/Copy");
        Assert.That((copied, stage.Read("AddressNotice/Copy/Text")), Is.EqualTo(("Come to my camp!", "Copied!")));

        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That(stage.Shows("AddressNotice"), Is.False);
    }

    [TestCase("https")]
    [TestCase("ftp"), Expects("is no page")]
    public void AnAddressThatNothingOpensIsLoggedWithoutThePlayers(string scheme)
    {
        using var stage = new ScreenStage();
        using var log = new Listening();
        // The query holds a player's key and mail address. The log may name the page, but neither
        // of these.
        new LonelyDevice().Open($"{scheme}://example.org/support?UserId=key-of-ada&Email=ada@b.org");
        Assert.That(log.Text, Does.Contain("example.org/support").And.Not.Match("key-of-ada|b.org"));
    }

    [Test]
    public void AStartFromANotificationClearsTheShownOnesOnly()
    {
        using var stage = new GameStage();
        var (tools, schedule) = (new AndroidNotification(), (NotificationSchedule)Device.Current.Notifications);
        // A delay of zero makes this one shown at once, while the other waits an hour.
        tools.Send(TimeSpan.Zero, "now", "text", default, NotificationIcon.Heart);
        var later = tools.Send(TimeSpan.FromHours(1), "later", "text", default, NotificationIcon.Heart);

        schedule.HasLaunchedGame = true;
        // Creating the service is what clears the shown notifications, and it does so when the
        // game was launched from one. The scheduled one must survive.
        _ = new AndroidNotification();

        Assert.That(schedule.Shown.Concat(schedule.Scheduled).Single().Id, Is.EqualTo(later));
    }

    /// <summary>
    /// The message is compared with regard to case, so Close leaves the page open and nothing is
    /// told.
    /// </summary>
    [TestCase("message close", 1)]
    [TestCase("message Close", 0)]
    [TestCase("back key", 1)]
    [TestCase("scene change", 1)]
    public void AWebPageTellsOnceThatItWasClosed(string how, int times)
    {
        using var stage = new ScreenStage();
        stage.Tap("Bar_Premium");
        var (controller, closed) = (new WebViewController(), 0);
        controller.OnWebViewClosed += () => closed++;
        controller.OpenUrl("https://example.org");
        stage.Settle();

        if (how == "back key")
            stage.Strike(Key.Back);
        else if (how == "scene change")
            stage.Go(Place.Level);
        else
            stage.Find<WebView>()!.Receive(how.Split(' ')[1]);
        stage.Settle();

        Assert.That(closed, Is.EqualTo(times));
        // The scene change leaves the world, and the shop goes with it. So the expectation follows
        // Game.InWorld instead of being true throughout.
        Assert.That(stage.Shows("PremiumMenu_Menu"), Is.EqualTo(Game.InWorld), "the shop below stays");
    }

    private sealed class LonelyDevice : Device
    {
        /// <summary>
        /// False says that the address could not be launched, which leads to the notice or the log
        /// entry.
        /// </summary>
        protected override bool Launch(Uri address, Action failed) => false;
    }

    private sealed class Phone(string[] packages) : Device, IAndroidBridge
    {
        public readonly List<Intent> Started = [];

        public override IAndroidBridge Apps => this;

        public IEnumerable<string> InstalledPackages => packages;

        /// <summary>
        /// The throw happens while the argument is evaluated, before Add runs, so a failed start
        /// leaves no intent in the list.
        /// </summary>
        public void Start(Intent intent) =>
            Started.Add(packages.Contains("broken") && intent.ChooserTitle is null ? throw new InvalidOperationException() : intent);

        /// <summary>
        /// The sharing test needs neither of these calls, and throwing makes an unexpected one
        /// visible.
        /// </summary>
        public void OpenAddress(string address) => throw new NotSupportedException();

        public void CallStatic(string className, string method, params object[] arguments) => throw new NotSupportedException();
    }
}
