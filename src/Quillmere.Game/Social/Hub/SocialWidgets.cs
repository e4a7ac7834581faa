using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Social;

/// <summary>What the screens of this folder do alike with names, numbers and rows.</summary>
internal static class SocialWidgets
{
    public const float RowHeight = 152;

    private static readonly Pace _slide = new(0.2f, Ease.InOutQuad) { Local = true };

    /// <summary>Names come from other players: they may be of any length and hold anything.</summary>
    public static string Short(string? name)
    {
        const int Longest = 24;
        return name?[..Math.Min(name.Length, Longest)].ReplaceLineEndings(" ") ?? "";
    }

    public static void ShowName(this Label label, string? name) => label.ShowPlayerText(Short(name));

    public static void ShowTerm(this Label label, [Names(ContentKind.Texts)] string term) => label.Text = ScriptLocalization.Get(term);

    public static void PlaceAt(this Component row, float y, bool slides = false)
    {
        if (slides)
        {
            row.Stage.Motions.MoveTo(row.SceneObject, new Vector3(0, y, 0), _slide);
            return;
        }

        row.Stage.Motions.Stop(row.SceneObject);
        row.SceneObject.LocalPosition = new Vector3(0, y, 0);
    }

    public static void SlideOut(this Component row, Action gone) =>
        row.Stage.Motions.MoveTo(row.SceneObject, new Vector2(-1600, Motions.Kept), _slide).Finished = gone;

    /// <summary>Calls at once, and then again and again.</summary>
    public static IEnumerator<Wait> Every(float seconds, Action action)
    {
        while (true)
        {
            action();
            yield return Wait.Seconds(seconds);
        }
    }

    /// <summary>An answer of the server that only counts while the hub is shown and this part of it still exists.</summary>
    public static Action IfShown(this Component screen, Action answer) => () =>
    {
        if (screen.IsShownInHub())
            answer();
    };

    public static bool IsShownInHub(this Component screen) => FriendManager.IsShowPanelFriend && screen.IsAlive();
}
