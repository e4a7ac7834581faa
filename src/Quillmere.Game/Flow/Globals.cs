using Quillmere.Core;

namespace Quillmere.Flow;

/// <summary>The toolbox that every part of the game reaches into. Its one component hosts routines that belong to nobody else.</summary>
public sealed partial class Globals : Singleton<Globals>
{
    private static State _state = new();

    internal static void Reset() => _state = new State();

    private sealed partial class State;
}
