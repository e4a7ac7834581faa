using Quillmere.Engine.Content;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>Notices and questions whose texts are all terms.</summary>
public static class Notices
{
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
