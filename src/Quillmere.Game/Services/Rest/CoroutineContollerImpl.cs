/*
 * Passes routines on to SceneAttachment, whose object survives scene changes, so they can outlast
 * a scene.
 */
using Quillmere.Engine;

namespace Quillmere.Services.Rest;

public sealed class CoroutineContollerImpl : ICoroutineController
{
    public Routine Start(IEnumerator<Wait> routine) => SceneAttachment.AttachCoroutine(routine);

    public void Stop(Routine routine) => SceneAttachment.KillCoroutine(routine);
}
