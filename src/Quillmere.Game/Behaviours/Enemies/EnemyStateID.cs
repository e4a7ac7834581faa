namespace Quillmere.Behaviours;

/// <summary>What an enemy is busy with.</summary>
public enum EnemyStateID { Idle, Spawning, DropItem, Wander, KillTile, StealSomething, BreakSomething }
