/*
 * Reports an error each time a component of the ended competitions is created: the sealed
 * component types share the one OnCreate of their base and add no behaviour of their own to it.
 * Two of them also hold data, namely the leaderboard's static player name and the level's state,
 * and the record at the end is a plain pair of name and score.
 */
using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>A part of the competitions, which are over for good. A template that still has one is told so.</summary>
public abstract class RetiredCompetition : Component
{
    protected override void OnCreate() => Reports.Error("Competition events are deprecated!");
}

public sealed class Component_View_ModalCompetitionEnter : RetiredCompetition;

public sealed class Component_View_ModalCompetitionSetName : RetiredCompetition;

public sealed class Component_View_ModalChallengeWelcome : RetiredCompetition;

public sealed class Component_View_ModalStickyRewards : RetiredCompetition;

public sealed class CompetitionEventButton : RetiredCompetition;

public sealed class PuzzleEventMagicButton : RetiredCompetition;

public sealed class Component_Competition_ScoreThreshold : RetiredCompetition;

public sealed class HWBoosterButton_View : RetiredCompetition;

public sealed class HWScorePuzzleBannerView : RetiredCompetition;

public sealed class HWBoostersController : RetiredCompetition;

public sealed class HWLeaderboardController : RetiredCompetition
{
    /// <summary>Under which the player took part; the settings still keep it.</summary>
    public static string PlayerName { get; set; } = "";

    /// <summary>
    /// The name is static and outlives the component, so it has to be emptied explicitly.
    /// </summary>
    internal static void Reset() => PlayerName = "";
}

public sealed class HWScorePuzzleLevelController : RetiredCompetition
{
    public const int LifeCostPerPlay = 1;

    public PuzzleStateID State;

    public enum PuzzleStateID { Playing, NoMoves, GameOver }

    /// <summary>
    /// Only GameOver counts: Playing, the value of an untouched State, and NoMoves both give false.
    /// </summary>
    public bool FinishedTheLevel => State == PuzzleStateID.GameOver;
}

public sealed record HWLeaderboardItemVO(string Name, int Score);
