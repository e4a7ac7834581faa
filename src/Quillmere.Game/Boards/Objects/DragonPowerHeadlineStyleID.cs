namespace Quillmere.Boards;

/// <summary>How the player is told of new dragon power.</summary>
public enum DragonPowerHeadlineStyleID
{
    /// <summary>A text over every new object.</summary>
    SpecificToEveryDragon,

    /// <summary>One text for what a merge gained.</summary>
    OverallDelta,
}
