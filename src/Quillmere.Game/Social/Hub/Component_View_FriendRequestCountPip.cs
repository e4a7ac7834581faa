using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Social;

/// <summary>Counts the requests of the last list. It never asks the server itself.</summary>
public sealed class Component_View_FriendRequestCountPip : Component
{
    public SceneObject? FriendMessagePipContainer;
    public Label? FriendMessagePipValueLabel;

    protected override void OnEnable() => StartRoutine(SocialWidgets.Every(seconds: 3, UpdateUI));

    public void UpdateUI()
    {
        var count = FriendManager.GetRequestCount();
        FriendMessagePipContainer?.Active = count > 0;
        FriendMessagePipValueLabel?.Text = Digits.Of(count);
    }
}
