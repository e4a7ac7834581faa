using Quillmere.Engine;

namespace Quillmere.Analytics.OwnSdk;

/// <summary>Outlives all scenes, runs the back-end's routines and tells it of pauses and of the end.</summary>
public sealed class SceneAdapter : Component
{
    public event Action<bool>? Paused;

    public event Action? Quitting;

    protected override void OnCreate() => SceneObject.SurvivesScenes = true;

    protected override void OnPause(bool paused)
    {
        Reports.Info($"[GA, SceneAdapter] Pause Received: {paused}");
        Paused?.Invoke(paused);
    }

    protected override void OnQuit() => Quitting?.Invoke();
}
