using Quillmere.Boards;
using Quillmere.Engine.Widgets;
using Quillmere.Features;
using Quillmere.Interface;

namespace Quillmere.Progress;

/// <summary>Shows what an event's document names. It may be newer than the game, so unknown names are no mistake.</summary>
public static class EventPictures
{
    /// <summary>An unknown name leaves the picture of the template.</summary>
    public static void ShowIfKnown(this Image image, string pictureName)
    {
        if (pictureName.Length > 0 && image.Stage.Content.Pictures.Find(pictureName) is { } picture)
            image.Picture = picture;
    }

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
