/*
 * Names the steps of a defeat, a reset and the tallies, and the grades of a score.
 */
namespace Quillmere.Levels;

public enum LevelDefeatedStateID { NONE, SummonOnslaught, ShowDefeatHeadline, CameraFade, ReturnToWorldMap }

public enum ResettingStateID { NONE, StartReset, PauseBeforeExit, ResetAndExit }

public enum StarTallyStateID { NONE, Star1, Star2, Star3 }

/// <summary>
/// Counting goes on from 3, so WaitForContinueTap is 6.
/// </summary>
public enum PointsTallyStateID { NONE, PlayerScoreTickUp = 3, PlayerScoreQualityStamp, NewHighScoreRecord, WaitForContinueTap }

/// <summary>How good a score is.</summary>
public enum WinStampTierID { NONE, Good, Great, Epic }
