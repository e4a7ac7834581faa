/*
 * Declares a named remote module whose delegate ignores its argument and returns a plain object.
 */
using Quillmere.Backend.GameServers;
using Quillmere.Engine;

namespace Quillmere.Social;

[Pending]
public sealed class EFSocialGBSModule() : RemoteModule<object>("Emberfold Social GameBackendService", static _ => new object());
