/*
 * Builds ready-made dialog records from text terms and hands them to PopupManager, so callers need
 * neither translate nor assemble anything. Ask wires only its two answers and passes no closed
 * callback, so the caller gets no notice of the closing as such. Tell does the reverse: it has no
 * confirm callback and reports the closing alone.
 */
using Quillmere.Boards;
using Quillmere.Engine.Content;
using Quillmere.Languages;
using Quillmere.Levels;

namespace Quillmere.Interface;

/// <summary>Notices and questions whose texts are all terms.</summary>
public static class Notices
{
    /// <summary>
    /// Both totals are read when the notice is built, so it does not follow stars earned while it
    /// waits. The star goes in through the overload with a focal object, which also changes the
    /// prefab to the one with room for it.
    /// </summary>
    public static void ShowStarsEarned() => PopupManager.Show(
        ModalGeneric1ButtonDefinition.Presets.Simple1Button(
            ScriptLocalization.Get("Script/Dialog_LevelStarsEarned_Title"),
            ScriptLocalization.Format("Script/Dialog_LevelStarsEarned_Body",
                LevelDataManager.TotalStarsEarned, LevelDataManager.TotalStarsPossible),
            ScriptLocalization.Get("Script/Button_Okay"), obscureScreen: true,
            MatchObjectDefinition.Definitions[PrefabDB.kPrefabName_Tutorial_GoalStar],
            showSpinningRaysForFocalObject: true, modalClosedCallback: null, confirmCallback: null),
        PopupAdditionMode.STACK);

    /// <summary>One button; <paramref name="closed"/> is called however the notice is left.</summary>
    public static void Tell([Names(ContentKind.Texts)] string header, [Names(ContentKind.Texts)] string body,
        PopupAdditionMode mode = PopupAdditionMode.STACK, Action? closed = null) => PopupManager.Show(
        ModalGeneric1ButtonDefinition.Presets.Simple1Button(ScriptLocalization.Get(header), ScriptLocalization.Get(body))
            .SetCallbacks(confirmCallback: null, closed),
        mode);

    /// <summary>Asks over whatever is open.</summary>
    public static void Ask(string header, string body, (string Term, Action? Chosen) green, (string Term, Action? Chosen) red,
        bool closeWithExternalTap = true) => PopupManager.Show(
        ModalGeneric2ButtonDefinition.Presets.Simple2Button(
            ScriptLocalization.Get(header), ScriptLocalization.Get(body),
            ScriptLocalization.Get(green.Term), ScriptLocalization.Get(red.Term),
            green.Chosen, red.Chosen, closedCallback: null, closeWithExternalTap, obscureScreen: true),
        PopupAdditionMode.STACK);
}
