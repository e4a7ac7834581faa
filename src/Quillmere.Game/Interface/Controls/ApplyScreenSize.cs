/*
 * Measures the screen once a second in a routine that runs while the component is enabled, so a
 * resize shows with up to a second's delay. The height stays at UiRoot.ContentHeight and the width
 * follows the screen's shape, both times Scale.
 */
using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Interface;

/// <summary>Keeps the widget of its object as large as the screen, or a share of it, around the middle.</summary>
public sealed class ApplyScreenSize : Component
{
    public Vector2 Scale = Vector2.One;

    protected override void OnEnable()
    {
        if (SceneObject.FindAbove<UiRoot>() is null && Stage.Widgets.Root is null)
            Reports.Error("UIRootNotFound. Applying default presumed content height");
        StartRoutine(FollowScreen());
    }

    protected override void OnDisable() => StopAllRoutines();

    private IEnumerator<Wait> FollowScreen()
    {
        while (true)
        {
            var half =
                new Vector2(MathF.Ceiling(UiRoot.ContentHeight * Stage.Screen.Width / Stage.Screen.Height / 2), UiRoot.ContentHeight / 2);
            if (Get<Widget>() is { } widget)
            {
                widget.Size = 2 * half * Scale;
                // Offsets the pivot so that the middle stays at 0: size 1000 by 600 with pivot (0,
                // 0) gives (-500, -300).
                SceneObject.LocalPosition = new Vector3((widget.Pivot - new Vector2(0.5f)) * widget.Size, SceneObject.LocalPosition.Z);
            }

            yield return Wait.Seconds(1);
        }
    }
}
