using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Analytics;

[Pending]
public sealed class GameStatsService : AbstractService, IService, IGameStatsService
{
    public void TrackStat(string key, Action<string, object> listener) { }

    public void Update(string key, object value) { }

    public void Increment(string key, int amount) { }

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
