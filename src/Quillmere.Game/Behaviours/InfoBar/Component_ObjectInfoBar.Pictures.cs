using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Behaviours;

// What is selected, and what it becomes.
public sealed partial class Component_ObjectInfoBar
{
    /// <summary>Around the icon.</summary>
    public SceneObject picture = null!;

    public Image icon = null!;

    /// <summary>Hidden for kinds that become nothing else.</summary>
    public SceneObject next = null!;

    public Image nextIcon = null!;

    /// <summary>Buttons and the next kind, in a row at the end of the bar.</summary>
    public SceneObject tools = null!;

    private const float EndOfPicture = 174;

    private float _widthOfTools;

    private void ShowPictures(MatchObjectDefinition? kind)
    {
        icon.Picture = PictureOf(kind);
        nextIcon.Picture = PictureOf(kind?.MatchRecipe is { } recipe
            ? MatchObjectDefinition.Definitions[recipe.m_defaultOutput.m_outputPrefabName] // may be of another chain
            : kind?.ChainObj?.GetNextAfter(kind));
        next.Active = nextIcon.Picture is not null;
        Arrange(isEmpty: kind is null);
    }

    private static Engine.Drawing.Picture? PictureOf(MatchObjectDefinition? kind) =>
        kind is null ? null : PrefabDB.GetSpriteRendererFromPrefab(kind.PrefabName)?.Picture;

    /// <summary>The texts lie between picture and tools. With nothing to tell, the bar is small and keeps out of the way.</summary>
    private void Arrange(bool isEmpty)
    {
        const float Gap = 24;
        const float Margin = 40;

        _widthOfTools = Gap;
        foreach (var tool in tools.Children)
            if (tool.Active)
                _widthOfTools += (tool.Get<Widget>()?.Width ?? 0) + Gap;
        tools.Get<Widget>()!.Width = Math.Max(_widthOfTools - 2 * Gap, 0);

        picture.Active = !isEmpty;
        ObjectName.FontSize = isEmpty ? 36 : 50;
        ObjectName.Align = isEmpty ? Align.Centre : Align.Start;
        ObjectName.StartEdge = ObjectDesc.StartEdge = new Edge(0, isEmpty ? Margin : EndOfPicture);
        ObjectName.EndEdge = ObjectDesc.EndEdge = new Edge(1, -(isEmpty ? Margin : _widthOfTools));
        ObjectName.TopEdge = new Edge(1, isEmpty ? -14 : -22);
        ObjectName.BottomEdge = isEmpty ? new Edge(0, 16) : new Edge(0.5f, -2);
        Resize();
    }
}
