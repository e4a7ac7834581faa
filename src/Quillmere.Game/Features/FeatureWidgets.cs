using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features;

/// <summary>What the screens of all features do with their widgets.</summary>
public static class FeatureWidgets
{
    /// <summary>False, with an error, for a kind that there isn't.</summary>
    public static bool Show(this Component_View_DrawnObjectIcon icon, string prefabName)
    {
        if (FeatureTexts.KindOf(prefabName) is not null
            && DrawnObject.CreateIcon_ForView(prefabName, icon, anchorToBottomOfBounds: false) is not null)
            return true;

        Reports.Error($"{prefabName} Not Found");
        return false;
    }

    /// <summary>Takes the picture of a kind of thing.</summary>
    public static void ShowKind(this SpriteRenderer sprite, string prefabName)
    {
        if (PrefabDB.GetSpriteRendererFromPrefab(prefabName) is { } model)
            (sprite.Picture, sprite.Colour) = (model.Picture, model.Colour);
    }

    /// <summary>Fills a bar, and writes "3/5" on it. A target of nothing is reached.</summary>
    public static void ShowProgress(this Slider bar, int value, int target)
    {
        bar.Value = target > 0 ? (float)value / target : 1;
        bar.SceneObject.FindBelow<Label>(includeInactive: true)?.Text = Digits.OutOf(Math.Min(value, target), target);
    }
}
