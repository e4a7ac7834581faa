using Quillmere.Engine;
using Quillmere.Progress;

namespace Quillmere.Features.Portals;

/// <summary>The sign beside the portal for some of the things that a quest can ask.</summary>
public sealed class UIPortalIcon : Component
{
    public List<GameActionTypeID> _acceptableActionIds = [];

    /// <summary>The board has something to do it with.</summary>
    public SceneObject notification = null!;

    public void Initialize(Quest quest, bool show)
    {
        SceneObject.Active = show && _acceptableActionIds.Contains(quest.QuestActionTypeID);
        notification.Active = SceneObject.Active && quest.IsAtHand();
    }
}
