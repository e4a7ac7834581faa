using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Progress;

namespace Quillmere.Features.Portals;

/// <summary>The portal in the camp and the quests that feed it.</summary>
public sealed partial class PortalManager
{
    public static PortalManager Instance { get; } = new();

    [Pending]
    public void UpdateActiveQuest(GameActionTypeID actionType, string prefabName) { }

    [Pending]
    public void UpdateActiveQuest(GameActionTypeID actionType, DrawnObject targetObject) { }

    [Pending]
    public void UpdateActiveQuest(GameActionTypeID actionType) { }

    /// <summary>For quests to have so many of something.</summary>
    [Pending]
    public void UpdateActiveQuest(DrawnObject newObject, IReadOnlyList<DrawnObject> objectsOfItsKind) { }
}
