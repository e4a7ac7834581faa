/*
 * Fulfils the startup logging service with empty methods, so a call changes nothing, whatever text
 * it passes.
 */
using Quillmere.Services;

namespace Quillmere.Flow;

public sealed class HWStartupLogging : AbstractService, IService, IStartupLogging
{
    public void DisplayUserId(string userid) { }

    public void DisplayAppVersion(string version) { }

    public void Log(string message) { }

    public void Awake() { }

    public void Start() { }

    public void Destroy() { }
}
