using Quillmere.Boards;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>What the player last told a dragon to do.</summary>
public sealed class DragonIntent
{
    public DrawnObject? Target { get; private set; }

    /// <summary>When the target is gone, others of its kind will do.</summary>
    public MatchObjectDefinition? TargetDef { get; private set; }

    public MonsterStateID ActionType { get; private set; }

    public void Set(DrawnObject target, MonsterStateID actionType) =>
        (Target, TargetDef, ActionType) = (target, target.Definition, actionType);

    /// <summary>Dragons remember orders only in camps.</summary>
    public bool ItemsAvailableForIntent(MonsterStateID type) =>
        Game.InAHomeArea && type == ActionType && TargetDef is not null && DrawnObject.DrawnObjectLists.ContainsKey(TargetDef);
}
