namespace Quillmere.Saves;

/// <summary>Whether anything may be saved at all.</summary>
public static partial class SaveLoad
{
    private static State _state = new();

    public static bool SAVE_DISABLED => GameRecompiled_SAVE_DISABLED || DISABLE_SAVE_FOR_SAVE_DELETION;

    /// <summary>True until the loading screen has opened.</summary>
    public static bool GameRecompiled_SAVE_DISABLED { get => _state.IsStarting; set => _state.IsStarting = value; }

    /// <summary>True while all saves are being deleted.</summary>
    public static bool DISABLE_SAVE_FOR_SAVE_DELETION { get => _state.IsDeleting; set => _state.IsDeleting = value; }

    internal static void Reset() => _state = new State();

    private sealed class State
    {
        public bool IsStarting = true;
        public bool IsDeleting;
    }
}
