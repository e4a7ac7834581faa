using Quillmere.Engine;

namespace Quillmere.Backend.GameServers;

[Pending]
public sealed class PushNotificationGBSModule;
