/*
 * Runs a lost level and an abandoned one as two small state machines, each moved on by one call a
 * frame from Update. SetState enters them through StartDefeat or StartReset, which pick the first
 * step and report the event. Later steps wait on _stateDelay, which the winning sequence uses too,
 * so a wait must be set before a step relies on it. Both ways end by marking the level for
 * deletion and then asking for the world map.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Levels;

// The two endings without a win: the last land has gone grey and the level is lost, or the player gives it up.
public sealed partial class Level
{
    public const float k_defeat_pauseBeforeDefeatBanner = 6;
    public const float k_defeat_pauseBeforeCameraFade = 5;
    /// <summary>
    /// Serves as the length of the fade and also as the wait after it starts, so the map is asked
    /// for only once the fade has had its time.
    /// </summary>
    public const float k_defeat_cameraFade = 5;
    public const float k_resetDelayAfterUnsummon = 2;

    public LevelDefeatedStateID m_defeatedState;
    public ResettingStateID m_resettingState;

    /// <summary>How many enemies come to gloat, where so many places around the island are free.</summary>
    public static int SizeOfLastOnslaught(int freePlaces) => freePlaces >= 26 ? 12 : freePlaces > 3 ? freePlaces / 2 : 2;

    /// <summary>The last land that the player can see has gone grey.</summary>
    internal static bool IsLost(Board board) => board.LivingCells.Count == 0;

    /// <returns>Whether there was any.</returns>
    private static bool Update_Instant_UnSummonAll()
    {
        // The count of this list tells Update_Resetting whether there is anyone to wait for;
        // Update_Defeat ignores the answer, since its next pause is fixed.
        var dragons = FindDragonsOfTheCamp();
        dragons.ForEach(OwnedMonsterManager.UnSummon);
        return dragons.Count > 0;
    }

    private void StartDefeat()
    {
        m_defeatedState = LevelDefeatedStateID.SummonOnslaught;
        Track.LevelLose(Data, WholeMinutesPlayed);
    }

    private void StartReset()
    {
        m_resettingState = ResettingStateID.StartReset;
        Track.LevelReset(Data, WholeMinutesPlayed);
    }

    private void Proceed(LevelDefeatedStateID next, float delay)
    {
        m_defeatedState = next;
        _stateDelay.Set(delay);
    }

    /// <summary>
    /// Takes 6 + 5 + 5 = 16 seconds from the onslaught to the way out. The timer moves before the
    /// switch, so a wait that ends in this frame lets its step run in this frame.
    /// </summary>
    private void Update_Defeat()
    {
        _stateDelay.Update(Clock.Current.Delta);
        switch (m_defeatedState)
        {
            case LevelDefeatedStateID.NONE:
                ErrorSink.Report("Should not be in Level::Update_Defeat() when m_defeatedState is set to NONE.");
                break;
            case LevelDefeatedStateID.SummonOnslaught:
                Proceed(LevelDefeatedStateID.ShowDefeatHeadline, k_defeat_pauseBeforeDefeatBanner);
                MusicManager.AudioPlayer.FadeOut(1);
                if (Data.HasEnemyScenario)
                    SummonOnslaught();
                break;
            // The guard covers all three steps, so this case must stand above their own.
            // SummonOnslaught is left out because StartDefeat sets no wait for it.
            case LevelDefeatedStateID.ShowDefeatHeadline or LevelDefeatedStateID.CameraFade or LevelDefeatedStateID.ReturnToWorldMap
                when _stateDelay.Going:
                break;
            case LevelDefeatedStateID.ShowDefeatHeadline:
                Hud.Headline_Defeat.Show();
                AudioManager.Instance.Play(AudioManager.Instance.SFX_Defeated_BannerAppears);
                Proceed(LevelDefeatedStateID.CameraFade, k_defeat_pauseBeforeCameraFade);
                Update_Instant_UnSummonAll();
                break;
            case LevelDefeatedStateID.CameraFade:
                Tween.FadeCameraOut(k_defeat_cameraFade);
                Proceed(LevelDefeatedStateID.ReturnToWorldMap, k_defeat_cameraFade);
                break;
            case LevelDefeatedStateID.ReturnToWorldMap:
                LeaveAsLoser();
                break;
            default:
                ErrorSink.Report($"Unhandled Level Defeat State: {m_defeatedState}");
                break;
        }
    }

    private static void SummonOnslaught()
    {
        // The size is worked out once, before the first enemy comes, so newcomers do not shrink
        // it. With 30 outer cells and 4 enemies, 26 places are free and 12 come; with 10 free it
        // is 5, and with 3 or fewer it is 2.
        for (var left = SizeOfLastOnslaught(Board.Instance.OutterRingCells.Count - Enemy.Enemies.Count); left > 0; left--)
            EnemyDirector.Instance.ForceAnEnemy();
        Tween.ShakeCamera_Defeated();
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Defeated_CameraRumble);
    }

    private void LeaveAsLoser()
    {
        Data.TimesLost++;
        LevelUtils.EndLevel(this, EnumLevelEndStatus.LOSE);
        Data.TimesExitedWithoutEnd = 0;
        Game.Instance!.DeleteCurrentLevel = true;
        AndroidBackPathItem.LevelJustWonOrLost(ID);
        Game.Instance.Request_LoadWorldMap();
    }

    private void Update_Resetting()
    {
        switch (m_resettingState)
        {
            case ResettingStateID.NONE:
                ErrorSink.Report("Somehow in the Resetting state without the resetting substate set to anything but NONE.");
                m_resettingState = ResettingStateID.StartReset;
                break;
            case ResettingStateID.StartReset:
                m_resettingState = Update_Instant_UnSummonAll() ? ResettingStateID.PauseBeforeExit : ResettingStateID.ResetAndExit;
                // Set in either case, but only PauseBeforeExit looks at it: without dragons the
                // exit follows on the next update, otherwise after 2 seconds.
                _stateDelay.Set(k_resetDelayAfterUnsummon);
                LevelUtils.EndLevel(this, EnumLevelEndStatus.RESTART);
                break;
            case ResettingStateID.PauseBeforeExit:
                _stateDelay.Update(Clock.Current.Delta);
                if (_stateDelay.Done)
                    m_resettingState = ResettingStateID.ResetAndExit;
                break;
            default:
                // Has to come before the save: it sets _isForgotten, which makes GoesOn false and
                // lets GetReadyToBeSaved note the guests as home.
                ForgetBoard();
                HWSaveLoad.SaveNow(); // while the dragons that went home and the coins that were collected are still known
                GoalManager.ResetCurrentGoals();
                Game.Instance!.DeleteCurrentLevel = true;
                Game.Instance.Request_LoadWorldMap(saveState: false);
                break;
        }
    }
}
