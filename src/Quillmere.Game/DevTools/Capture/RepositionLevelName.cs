using System.Linq;
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Levels;

namespace Quillmere.DevTools;

/// <summary>Puts new nodes of the world map where the old ones of the same levels stand, and hides the old ones.</summary>
public sealed class RepositionLevelName : Component
{
    public List<WorldMapLocation> From = [];
    public List<WorldMapLocation> To = [];

    public void search()
    {
        var pairs = From.Join(To, static old => old.m_levelID, static node => node.m_levelID, static (old, node) => (old, node)).ToList();
        foreach (var (old, node) in pairs)
        {
            Reports.Info(node.m_levelID);
            if (old.Sprite_NodeDecor?.Get<SpriteRenderer>() is { } decoration)
                node.MainIcon?.Get<SpriteRenderer>()?.Picture = decoration.Picture;
            node.SceneObject.Position = old.SceneObject.Position - new Vector3(0, 0.3f, 0);
        }

        From.ForEach(static old => old.SceneObject.Active = false);
        Reports.Info($"count={pairs.Count}");
    }
}
