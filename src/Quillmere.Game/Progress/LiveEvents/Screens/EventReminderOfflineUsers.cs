/*
 * Shows a panel about a dated event to a player who is not signed in. OnStart queues Remind, which
 * looks for the first entry that is due and not yet shown, and opens the panel with the buttons
 * that the platform supports. Asking whether an entry can be shown also marks it as shown in the
 * preferences, so the question must come only when the panel will follow.
 */
using Quillmere.Analytics;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Interface;
using Quillmere.Market;
using Quillmere.Market.Purchasing;
using Quillmere.Online;

namespace Quillmere.Progress;

/// <summary>A date in the calendar. The day of its end is no longer part of it.</summary>
public sealed class EventReminder
{
    public string eventName = "";
    /// <summary>
    /// The parts of the dates start at 1 because DateTime rejects a year, month or day of 0.
    /// </summary>
    public int startYear = 1;
    public int startMonth = 1;
    public int startDay = 1;
    public int EndYear = 1;
    public int EndMonth = 1;
    public int EndDay = 1;

    public DateTime StartDateTime => new(startYear, startMonth, startDay);

    public DateTime EndDateTime => new(EndYear, EndMonth, EndDay);
}

/// <summary>Tells a player without an account, once for each, of the feasts that they would miss.</summary>
public sealed class EventReminderOfflineUsers : Component
{
    private const string OfferName = "OfferNorouze";

    public Component_View_UITransition eventReminderPanel = null!;
    public SceneObject accountButton = null!;
    public SceneObject offerButton = null!;
    public List<EventReminder> eventReminders = [];

    /// <summary>True only once for an entry: whoever asks has to show it.</summary>
    public static bool CanShowThisEvent(EventReminder eventReminder, DateTime now)
    {
        // The mark hangs on the name alone, so entries that share a name are shown once between
        // them.
        var key = eventReminder.eventName + "_IsEventReminderShowed";
        // The dates mean midnight and are compared with UTC: an EndDay of 24 lasts until 00:00 on
        // the 24th.
        if (Preferences.Current.GetInt(key) == 1 || now > eventReminder.EndDateTime || now < eventReminder.StartDateTime)
            return false;

        Preferences.Current.SetInt(key, 1);
        Preferences.Current.SaveSoon();
        return true;
    }

    protected override void OnStart() => Attention.WhenFree(Remind);

    /// <summary>
    /// Exists stops at the first match, so other entries that are due stay unmarked for a later
    /// start.
    /// </summary>
    public bool CanShowEventReminder() => eventReminders.Exists(static entry => CanShowThisEvent(entry, Clock.Current.UtcNow));

    public void OkButtonClicked()
    {
        eventReminderPanel.Hide();
        LoginManager.CloudButtonOnClick();
    }

    public void OkButtonOfgferQuizClicked()
    {
        eventReminderPanel.Hide();
        PurchaseManager.instance.BuyOfferQuiz();
        AnalyticsManager.Instance.OpenPopupBuyClick(AnalyticeInitializing.GetCurrencyParameters(), OfferName);
    }

    private void Remind()
    {
        // The check that marks the entry stands last, so a signed-in player does not use it up.
        if (eventReminders.Count == 0 || LoginManager.IsAutorized || !CanShowEventReminder())
            return;

        (accountButton.Active, offerButton.Active) = (LoginManager.HasServer, Billing.HasStore);
        eventReminderPanel.Show();
    }
}
