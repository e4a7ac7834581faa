using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Features.Inbox;

/// <summary>All players get the same letter, so it may carry both languages: "Fresh ink · جوهر تازه".</summary>
public static class LetterText
{
    /// <summary>Of such a text the player's half, of any other all.</summary>
    public static void ShowLetterText(this Label label, string? text)
    {
        if (text?.Split(" · ") is [var english, var persian] && !CPRConverter.isFR(english) && CPRConverter.isFR(persian))
            text = LocalizeDetect.IsRight2Left ? persian : english;
        label.ShowPlayerText(text);
    }
}
