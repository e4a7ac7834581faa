using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Features;
using Quillmere.Interface;

namespace Quillmere.Progress;

/// <summary>Shows what an event's document names. It may be newer than the game, so unknown names are no mistake.</summary>
public static class EventPictures
{
    /// <summary>None also for a name with values, which would be written into the drawing.</summary>
    public static Picture? Find(string pictureName) =>
        pictureName.Length > 0 && !pictureName.Contains('=') ? Stage.Current.Content.Pictures.Find(pictureName) : null;

    /// <summary>An unknown name leaves the picture of the template.</summary>
    public static void ShowIfKnown(this Image image, string pictureName) => image.Picture = Find(pictureName) ?? image.Picture;

    /// <summary>An unknown name hides the place.</summary>
    public static MatchObjectDefinition? ShowIfKnown(this Component_View_DrawnObjectIcon place, string prefabName)
    {
        var kind = FeatureTexts.KindOf(prefabName);
        place.SceneObject.Active = kind is not null;
        if (kind is not null && place.PrefabNameOfDrawnObject != prefabName)
            place.ShowFocal(kind);
        return kind;
    }
}
