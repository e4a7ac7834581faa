using Quillmere.Engine;

namespace Quillmere.Online;

/// <summary>Fetches the messages of the server.</summary>
[Pending]
public sealed partial class ServerCvlManager : Component
{
    /// <summary>The place on the world map of the level that was opened last.</summary>
    public static int indexLevel { get; set; }

    internal static void Reset() => indexLevel = 0;
}
