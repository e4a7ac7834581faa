/*
 * Ties the tooltip to the Touchable on the same object: entering shows it, leaving hides it, and
 * without a Touchable nothing is subscribed.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Behaviours;

/// <summary>Explains a reward while the mouse is over it.</summary>
public sealed class Component_RewardObject : Component
{
    public SceneObject? tooltip;

    public void OnHover(bool isOver) => tooltip?.Active = isOver;

    protected override void OnCreate()
    {
        if (Get<Touchable>() is not { } area)
            return;

        area.Entered += () => OnHover(true);
        area.Left += () => OnHover(false);
    }
}
