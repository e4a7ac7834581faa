using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Interface;

/// <summary>Shows that an answer of the help desk waits. Once it has heard that none does, it is gone for this scene.</summary>
public sealed class HUD_HelpshiftMailPip : Component
{
    private readonly List<Renderer> _renderers = [];

    public void Event_HasNumberOfMessagesChanged(int numMessages) => Event_HasMessagesPollCompleted(numMessages > 0);

    public void Event_HasMessagesPollCompleted(bool hasMessages)
    {
        ToggleSprites(hasMessages);
        if (!hasMessages)
            Destroy();
    }

    public void ShowSprites() => ToggleSprites(true);

    public void HideSprites() => ToggleSprites(false);

    /// <summary>The answer comes later, through the delegate.</summary>
    public void PollForMessages()
    {
        StopListening();
        HWHelpshiftDelegate.Instance.SubscribeToNotificationCountChange(Event_HasNumberOfMessagesChanged);
        HWHelpshiftUtils.Desk.RequestUnreadMessagesCount(fromServer: true);
    }

    protected override void OnCreate()
    {
        SceneObject.CollectBelow(_renderers, includeInactive: true);
        HideSprites();
    }

    protected override void OnDestroy() => StopListening();

    private void StopListening()
    {
        if (HWHelpshiftDelegate.Exists)
            HWHelpshiftDelegate.Instance.UnsubscribeToNotificationCountChange(Event_HasNumberOfMessagesChanged);
    }

    private void ToggleSprites(bool on) => _renderers.ForEach(renderer => renderer.Enabled = on);
}
