using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Behaviours;

/// <summary>Shows as many eggs as its object has taps left.</summary>
public sealed class Component_Nest : Component
{
    /// <summary>Eggs that are objects of their own.</summary>
    public List<SceneObject> m_eggGameObjectRenderers = [];

    /// <summary>Eggs that are part of the drawing: beside the breed's look it has <c>eggs0</c>, <c>eggs1</c> and so on for fewer.</summary>
    public int PaintedEggs;

    private Picture? _full;

    public void Tapped(int tapsLeft) => UpdateEggVisibility(tapsLeft);

    public void UpdateEggVisibility(int count)
    {
        for (var i = 0; i < m_eggGameObjectRenderers.Count; i++)
            m_eggGameObjectRenderers[i].Active = i < count;

        if (PaintedEggs > 0 && Get<SpriteRenderer>() is { } nest && (_full ??= nest.Picture) is { } full)
            nest.Picture = count >= PaintedEggs ? full : Picture.Get(Stage.Content, NameWithFewer(full, Math.Max(count, 0)));
    }

    protected override void OnStart()
    {
        if (Get<DrawnObject>() is not { IsIcon: false, HasTapsAvailable: true } owner)
            return;

        UpdateEggVisibility(owner.m_tapsLeft);
        if (_full is not null)
            for (var eggs = Math.Min(owner.m_tapsLeft, PaintedEggs) - 1; eggs >= 0; eggs--)
                Stage.Content.Pictures.PaintAhead(Stage, NameWithFewer(_full, eggs));
    }

    private static string NameWithFewer(Picture full, int eggs) => $"{full.Name}&eggs{eggs}";
}
