using Quillmere.Engine;

namespace Quillmere.Features.Inbox;

/// <summary>Switches on a list that no popup controller opens.</summary>
public sealed class InboxStarter : Component
{
    public SceneObject testI = null!;

    protected override void OnCreate() => testI.Get<InboxPopup>()?.Enabled = true;
}
