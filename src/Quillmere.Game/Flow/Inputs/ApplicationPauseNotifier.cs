using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Tells services, which are no components, that the program is paused or goes on.</summary>
public sealed class ApplicationPauseNotifier : Component
{
    /// <summary>Hears true when the program is paused.</summary>
    public event Action<bool>? OnApplicationPauseStatus;

    protected override void OnPause(bool paused) => OnApplicationPauseStatus?.Invoke(paused);
}
