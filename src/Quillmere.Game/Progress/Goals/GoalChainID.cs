namespace Quillmere.Progress;

/// <summary>A camp has three rows of goals: to create, to act, to flourish.</summary>
public enum GoalChainID { NONE = -1, A, B, C }
