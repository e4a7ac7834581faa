using Quillmere.Engine;
using Quillmere.Engine.Content;

namespace Quillmere.Languages;

/// <summary>The languages of the text table by slot, and which of them is the current one.</summary>
public static class LanguageSource
{
    private const int Arabic = 17;

    private static State _state = new();

    /// <summary>
    /// The slot of the current language. The interface turns round with it; texts that are shown already stay as they are.
    /// </summary>
    public static int languageIndex
    {
        get => _state.Index;
        set
        {
            _state.Index = value;
            Stage.Current.Widgets.IsRightToLeft = IsRightToLeft(value);
        }
    }

    public static bool IsRightToLeft(int slot) => slot is Language.Persian or Arabic;

    /// <summary>Turns a text of the table into the form that labels draw, for <see cref="ContentFolder.ShapeText"/>.</summary>
    public static string Shape(string text, int slot) => IsRightToLeft(slot) ? Typesetter.Set(text) : text;

    internal static void Reset() => _state = new State();

    private sealed class State
    {
        public int Index = Language.Persian;
    }
}
