using Quillmere.Engine;

namespace Quillmere.Progress;

/// <summary>What is left of the competitions: the name under which the player took part.</summary>
public sealed class HWLeaderboardController : Component
{
    public static string PlayerName { get; set; } = "";

    internal static void Reset() => PlayerName = "";
}
