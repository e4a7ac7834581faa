using Quillmere.Boards;

namespace Quillmere.Progress;

public delegate void ActionDelegate(GameActionTypeID id, DrawnObject target);

/// <summary>Here board objects and creatures say what the player made happen; goals, quests and the live event listen.</summary>
public static class GameActionHandler
{
    /// <summary>Called in the order of subscription, before the action goes on.</summary>
    public static event ActionDelegate? OnAction;

    public static void RegisterAction(GameActionTypeID id, DrawnObject target) => OnAction?.Invoke(id, target);

    internal static void Reset() => OnAction = null;
}
