namespace Quillmere.Behaviours;

/// <summary>How far the enemies of a level have come, apart from onslaughts.</summary>
public enum EnemyDirectorSpawnStateID { LeadInToSpawnZone, InSpawnZone, FinishedNormalSpawns }
