using Quillmere.Engine;

namespace Quillmere.Services.Rest;

/// <summary>Runs routines for classes that aren't components.</summary>
public interface ICoroutineController
{
    Routine Start(IEnumerator<Wait> routine);

    void Stop(Routine routine);
}
