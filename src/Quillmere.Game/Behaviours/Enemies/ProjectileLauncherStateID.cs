namespace Quillmere.Behaviours;

/// <summary>A launcher is off while it has no target.</summary>
public enum ProjectileLauncherStateID { Off, Reloading, RoundChambered }
