using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Effects;

namespace Quillmere.Interface;

/// <summary>The thing that a dialog is about.</summary>
internal static class FocalIcon
{
    /// <summary>Creatures hold still in their frame.</summary>
    public static void ShowFocal(this Component_View_DrawnObjectIcon place, MatchObjectDefinition kind)
    {
        var icon = DrawnObject.CreateIcon_ForView(kind.PrefabName, place, anchorToBottomOfBounds: false);
        if (kind is BeingDefinition)
            icon?.SceneObject.FindBelow<Component_GameObjBaseAnimTween>(includeInactive: true)?.Enabled = false;
    }
}
