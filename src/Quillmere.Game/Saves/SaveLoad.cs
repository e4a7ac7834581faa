using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Saves;

/// <summary>Whether anything may be saved at all.</summary>
public static partial class SaveLoad
{
    private static State _state = new();

    public static bool SAVE_DISABLED => GameRecompiled_SAVE_DISABLED || DISABLE_SAVE_FOR_SAVE_DELETION;

    /// <summary>True until the loading screen has opened.</summary>
    public static bool GameRecompiled_SAVE_DISABLED { get => _state.IsStarting; set => _state.IsStarting = value; }

    /// <summary>True once all saves are being deleted, until the program ends.</summary>
    public static bool DISABLE_SAVE_FOR_SAVE_DELETION { get => _state.IsDeleting; set => _state.IsDeleting = value; }

    /// <summary>For developers: asks whether to begin anew.</summary>
    public static void DELETE_ALL_SAVES() => PopupManager.Show(
        ModalGeneric2ButtonDefinition.Presets.Simple2Button(
            "WARNING!",
            "Do you want to delete ALL SAVE DATA? This includes your balance of currencies!",
            "DELETE SAVES",
            obscureScreen: true,
            DELETE_ALL_SAVES_CONFIRMED),
        PopupAdditionMode.STACK);

    public static void DELETE_ALL_SAVES_CONFIRMED()
    {
        EraseAll();
        Stage.Current.End();
    }

    /// <summary>The program has to end soon: the living game saves nothing more, or that would bring all of it back.</summary>
    internal static void EraseAll()
    {
        DISABLE_SAVE_FOR_SAVE_DELETION = true;
        HWSaveLoad.EraseAll();
    }

    internal static void Reset() => _state = new State();

    private sealed class State
    {
        public bool IsStarting = true;
        public bool IsDeleting;
    }
}
