namespace Quillmere.Analytics;

/// <summary>How far the player is with learning the game.</summary>
public sealed class TutorialParameters
{
    public string StepName = "";
    public int StepIndex;
    public string? SubstepCompletion;
    public int Level;
    public GameType GameType;
}
