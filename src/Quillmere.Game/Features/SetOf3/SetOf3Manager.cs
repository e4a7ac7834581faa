using Quillmere.Engine;

namespace Quillmere.Features.SetOf3;

/// <summary>Lets a thing drift into the camp that the player lacks for a merge.</summary>
public sealed partial class SetOf3Manager
{
    /// <summary>Set while something drifts over the camp.</summary>
    public static Action? Tap;

    /// <summary>The player has come to the camp.</summary>
    [Pending]
    public void InitForNewLevel() { }

    /// <summary>Every frame of play.</summary>
    [Pending]
    public void Update() { }

    internal static void Reset() => Tap = null;
}
