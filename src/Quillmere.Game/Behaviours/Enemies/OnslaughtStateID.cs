namespace Quillmere.Behaviours;

/// <summary>Onslaughts bring many enemies at once, wave by wave.</summary>
public enum OnslaughtStateID { NoOnslaughts, BetweenWaves, Wave }
