using Quillmere.Engine;

namespace Quillmere.Services;

/// <summary>Runs routines for classes that aren't components.</summary>
public interface ICoroutineController
{
    Routine Start(IEnumerator<Wait> routine);

    void Stop(Routine routine);
}
