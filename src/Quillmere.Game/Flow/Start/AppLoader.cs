using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>All that the first scene does: it makes way for the loading screen on its second frame.</summary>
public sealed class AppLoader : Component
{
    private int _waitFrames;

    protected override void OnStep()
    {
        if (_waitFrames++ == 1)
            Stage.Scenes.Load(GameLoader.SceneName);
    }
}
