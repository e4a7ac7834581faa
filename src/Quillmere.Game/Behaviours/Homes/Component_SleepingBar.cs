using Quillmere.Engine;

namespace Quillmere.Behaviours;

/// <summary>The place on a home's bar for the offer to wake a dragon by watching a video. The offer is never made.</summary>
public sealed class Component_SleepingBar : Component
{
    public SceneObject? rewardedVideoButton;

    protected override void OnCreate() => rewardedVideoButton?.Active = false;

    public void ShowRewardedVideoButton(Component_MonsterHome home) { }
}
