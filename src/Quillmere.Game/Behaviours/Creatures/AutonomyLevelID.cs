namespace Quillmere.Behaviours;

/// <summary>Who decided what a dragon does.</summary>
public enum AutonomyLevelID
{
    Autonomous,
    UserDirected,
}
