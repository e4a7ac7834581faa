using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Flow;

namespace Quillmere.DevTools;

/// <summary>Two keys: U wins the level, and in the editor P stops the time and lets it run again.</summary>
public sealed class TimescaleOverride : Component
{
    protected override void OnStep()
    {
        if (Stage.Widgets.Pointer.Focus is not null)
            return; // somebody is typing

        if (Stage.Input.WasPressed(Key.U))
            Game.Instance?.LevelCompleted();
        if (Stage.Input.WasPressed(Key.P) && Edition.IsInEditor)
            Stage.Clock.Scale = Stage.Clock.Scale == 0 ? 1 : 0;
    }
}
