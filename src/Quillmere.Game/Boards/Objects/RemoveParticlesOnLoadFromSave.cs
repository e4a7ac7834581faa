using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>Takes the effect of its creation from an object that only comes back from a save.</summary>
public sealed class RemoveParticlesOnLoadFromSave : Component
{
    public SceneObject? ParticlesToRemove;
    public DrawnObject? Owner;

    protected override void OnStart()
    {
        if (ParticlesToRemove is null)
            ErrorSink.Report("RemoveParticlesOnLoadFromSave component did not have ParticlesToRemove reference set in editor.");
        else if (Owner is null)
            ErrorSink.Report("RemoveParticlesOnLoadFromSave component did not have DrawnObject Owner reference set in editor.");
    }

    protected override void OnStep()
    {
        if (Owner is { LoadedFromSave: true })
            ParticlesToRemove?.Destroy();
        Destroy();
    }
}
