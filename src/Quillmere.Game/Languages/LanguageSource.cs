namespace Quillmere.Languages;

/// <summary>The languages of the text table by slot.</summary>
public static class LanguageSource
{
    public const int English = 2;
    public const int Persian = 16;
    public const int Arabic = 17;

    private static State _state = new();

    /// <summary>The slot of the current language.</summary>
    public static int languageIndex
    {
        get => _state.Index;
        set => _state.Index = value;
    }

    /// <summary>Turns a text of the table into the form that labels draw, for <see cref="Engine.Content.ContentFolder.ShapeText"/>.</summary>
    public static string Shape(string text, int slot) => slot is Persian or Arabic ? Typesetter.Set(text) : text;

    internal static void Reset() => _state = new State();

    private sealed class State
    {
        public int Index = Persian;
    }
}
