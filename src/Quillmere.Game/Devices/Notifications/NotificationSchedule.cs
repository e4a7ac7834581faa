using System.Linq;
using Quillmere.Engine;

namespace Quillmere.Devices;

/// <summary>The notifications of a desktop: it keeps them while the game runs, and nothing shows them when it has ended.</summary>
public sealed class NotificationSchedule : INotificationPlatform
{
    private readonly SortedDictionary<int, LocalNotification> _all = [];
    private int _lastId;

    public bool HasLaunchedGame { get; set; }

    public Dictionary<string, NotificationChannel> Channels { get; } = [];

    public IEnumerable<LocalNotification> Scheduled => _all.Values.Except(Shown);

    public IEnumerable<LocalNotification> Shown =>
        _all.Values.Where(static notification => notification.FireTime <= Clock.Current.LocalNow);

    public void RegisterChannel(NotificationChannel channel) => Channels[channel.Id] = channel;

    public int Schedule(LocalNotification notification)
    {
        var id = notification.Id ?? NextFreeId();
        _all[id] = notification with { Id = id };
        return id;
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
