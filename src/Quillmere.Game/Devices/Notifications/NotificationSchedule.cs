using System.Linq;
using Quillmere.Engine;

namespace Quillmere.Devices;

/// <summary>
/// The notifications of a desktop. They are shown while the game runs with its window put away; when it has ended, nobody is there to do it.
/// </summary>
public sealed class NotificationSchedule(DesktopNotifier notifier) : INotificationPlatform
{
    private readonly HashSet<int> _told = [];
    private readonly SortedDictionary<int, LocalNotification> _all = [];
    private int _lastId;

    public bool HasLaunchedGame { get; set; }

    public bool CanShow => notifier.IsThere;

    public Dictionary<string, NotificationChannel> Channels { get; } = [];

    public IEnumerable<LocalNotification> Scheduled => _all.Values.Except(Shown);

    public IEnumerable<LocalNotification> Shown =>
        _all.Values.Where(static notification => notification.FireTime <= Clock.Current.LocalNow);

    public void RegisterChannel(NotificationChannel channel) => Channels[channel.Id] = channel;

    public int Schedule(LocalNotification notification)
    {
        var id = notification.Id ?? NextFreeId();
        _all[id] = notification with { Id = id };
        _told.Remove(id);
        return id;
    }

    /// <summary>Shows what has become due since the last call.</summary>
    public void TellOfDue()
    {
        foreach (var due in Shown.Where(due => _told.Add(due.Id!.Value)).ToList())
            notifier.Show(due.Title, due.Text);
    }

    public void Cancel(int id) => _all.Remove(id);

    public void CancelAll() => _all.Clear();

    public void CancelShown() => Shown.ToList().ForEach(shown => Cancel(shown.Id!.Value));

    private int NextFreeId()
    {
        do
            _lastId++;
        while (_all.ContainsKey(_lastId));
        return _lastId;
    }
}
