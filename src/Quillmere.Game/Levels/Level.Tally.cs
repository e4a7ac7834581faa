/*
 * Shows the result of a won level in two stages, each a state machine that takes at most one step
 * per call and so has to be called frame after frame. StartStarTally clears the stars,
 * LandNextStar places them one by one, and after the third Win_ShowScoreUIChunk opens the points
 * stage. Update_Complete_Points then counts up, judges the score, stamps it and waits for a tap.
 * The pauses come from _stateDelay, which is read here but not advanced, so that must happen
 * before these methods are called.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Analytics.Vendors;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Saves;
using Quillmere.Social;

namespace Quillmere.Levels;

// Under the banner the stars land, the points count up and get their stamps, and then it is the player's turn.
public sealed partial class Level
{
    public const float k_win_delayBeforeEachStar = 0.6f;
    public const float k_win_pointsPreSpeedBonusDelay = 0.2f;
    public const float k_win_qualityStampDelay = 0.15f;
    public const float k_win_newRecordStampDelay = 0.2f;
    public const int k_soundSkipFrameCount = 20;

    public StarTallyStateID m_starTallyState;
    public PointsTallyStateID m_pointsTallyState;
    public WinStampTierID m_scoreStamp;

    private readonly Timer _countUp = new(0.5f);
    private int _framesOfCountUp;
    /// <summary>
    /// What the label says now; Update_Complete_Points compares it with Points to notice late
    /// changes without rewriting the text in every frame.
    /// </summary>
    private int _pointsShown;

    /// <summary>The player needs to see no more of the tally.</summary>
    public void ForceUpdate_Complete_Points_WaitForContinueTap()
    {
        // Makes a second call harmless: the first one moves on to BringHomeMenu, so the menu is
        // not set up twice.
        if (m_completedState != LevelCompleteStateID.PointsTally)
            return;

        m_pointsTallyState = PointsTallyStateID.NONE;
        Hud.Win_AllScoreContainer.Hide();
        Hud.Win_AllScoreContainer.Get<Widget>()!.Opacity = 0; // it goes a frame later, and would lie over what follows
        Hud.Win_Star_Container.Active = false;
        m_completedState = LevelCompleteStateID.BringHomeMenu;
        InLevel_UIEventHandler.SetUpBringHomeMenuState();
    }

    /// <summary>
    /// Any tier but Epic and Great gets the Good stamp, even NONE, so callers must sort NONE out
    /// first, as JudgeScore does.
    /// </summary>
    private static void AttachQualityStampTo(WinStampTierID tier, SceneObject locator)
    {
        PrefabDB.GetPrefab(tier switch
        {
            WinStampTierID.Epic => PrefabDB.kPrefabName_Win_QualityStamp_Epic,
            WinStampTierID.Great => PrefabDB.kPrefabName_Win_QualityStamp_Great,
            _ => PrefabDB.kPrefabName_Win_QualityStamp_Good,
        })?.Create(locator);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Bundle_WinQualityStamps, BundlePlayTypeID.Sequential);
    }

    private void StartStarTally()
    {
        // May be called in every frame; nothing happens until the pause before it has run out.
        if (_stateDelay.Going)
            return;

        Proceed(LevelCompleteStateID.StarTally, k_win_delayBeforeEachStar);
        m_starTallyState = StarTallyStateID.Star1;
        Hud.Win_Star1_Empty.Active = Hud.Win_Star2_Empty.Active = Hud.Win_Star3_Empty.Active = false;
        Hud.Win_Star1_Full.Active = Hud.Win_Star2_Full.Active = Hud.Win_Star3_Full.Active = false;
        Hud.Win_Star_Container.Active = Data.ActiveStarGoals.Count > 0;
        Hud.ToWinGoalStar.Active = false;
        Hud.ToWinPanel.Hide();
        Game.Instance!.curtain?.MakeReady();
    }

    private void LandNextStar()
    {
        if (!IsNextDue())
            return;

        var audio = AudioManager.Instance;
        switch (m_starTallyState)
        {
            case StarTallyStateID.Star1:
                StarSlam(Hud.Win_Star1_Empty, Hud.Win_Star1_Full, audio.SFX_StarAppearsOnWinScreen_Star1, 1);
                m_starTallyState = StarTallyStateID.Star2;
                break;
            case StarTallyStateID.Star2:
                StarSlam(Hud.Win_Star2_Empty, Hud.Win_Star2_Full, audio.SFX_StarAppearsOnWinScreen_Star2, 2);
                m_starTallyState = StarTallyStateID.Star3;
                break;
            // Takes the third star and any unexpected state alike, so the tally still reaches the
            // points. All three turns are taken even if the level has fewer stars; StarSlam then
            // shows nothing for the surplus.
            default:
                StarSlam(Hud.Win_Star3_Empty, Hud.Win_Star3_Full, audio.SFX_StarAppearsOnWinScreen_Star3, 3);
                Win_ShowScoreUIChunk();
                break;
        }
    }

    /// <summary>
    /// Shows star number 1 to 3 as full, empty or not at all. With MaxStars 3 and StarsEarned 2,
    /// the first two land full and the third stays empty; with MaxStars 2, the third is skipped and
    /// the second, if earned, also brings the sound for all stars.
    /// </summary>
    private void StarSlam(SceneObject emptyStar, SceneObject fullStar, SoundClip? sound, int number)
    {
        if (number > Data.MaxStars)
            return;

        var audio = AudioManager.Instance;
        if (number > StarsEarned)
        {
            emptyStar.Active = true;
            audio.Play(audio.SFX_EmptyStarAppearsOnWinScreen);
            return;
        }

        fullStar.Active = true;
        Tween.ShakeCamera(2);
        Globals.CreateParticlesOverUI(PrefabDB.kPrefabName_Particles_UIStarSlam, fullStar.Get<Widget>()!, fullStar.Parent!);
        audio.Play(sound);
        audio.Play(audio.SFX_StarAppearsOnWinScreen_SupplementImpact);
        if (number == Data.MaxStars)
            audio.Play(audio.SFX_GotAllStarsOnWinScreen);
    }

    private void Win_ShowScoreUIChunk()
    {
        Proceed(LevelCompleteStateID.PointsTally, k_win_pointsPreSpeedBonusDelay);
        m_pointsTallyState = PointsTallyStateID.PlayerScoreTickUp;
        _countUp.Reset();
        Hud.Win_Label_HighScore.Text = Digits.Of(_highScoreBefore);
        ShowPoints(0);
        Hud.Win_NewHighScoreStamp.Opacity = 0;
        Hud.Win_AllScoreContainer.Show();
    }

    private void Update_Complete_Points()
    {
        // Relies on the order of the enum: the steps after the count must have higher values than
        // PlayerScoreTickUp. The count itself is left out, as it shows a growing share of Points
        // on purpose.
        if (m_pointsTallyState > PointsTallyStateID.PlayerScoreTickUp && Points != _pointsShown)
            ShowPoints(Points); // sparks that were still in the air bring some, and the record counts them

        switch (m_pointsTallyState)
        {
            case PointsTallyStateID.NONE:
                ErrorSink.Report("In Level::Update_Complete_Points() when m_pointsTallyState is NONE. This should not happen.");
                break;
            case PointsTallyStateID.PlayerScoreTickUp or PointsTallyStateID.PlayerScoreQualityStamp or PointsTallyStateID.NewHighScoreRecord
                when _stateDelay.Going:
                break;
            case PointsTallyStateID.PlayerScoreTickUp when _countUp.Going:
                CountPointsUp();
                break;
            // Reached only when neither the opening pause nor the count is still going, because
            // the guarded cases above catch those first.
            case PointsTallyStateID.PlayerScoreTickUp:
                JudgeScore();
                break;
            case PointsTallyStateID.PlayerScoreQualityStamp:
                AttachQualityStampTo(m_scoreStamp, Hud.Win_PlayerScoreQualityStampLocator);
                Track.LevelWin_Points(Data, Points);
                CheckForHighScore();
                break;
            case PointsTallyStateID.NewHighScoreRecord:
                Hud.Win_NewHighScoreStamp.Opacity = 1;
                Tween.PunchScale(Hud.Win_NewHighScoreStamp.SceneObject, "Stamp");
                AudioManager.Instance.Play(AudioManager.Instance.SFX_WinNewHighScore);
                m_pointsTallyState = PointsTallyStateID.WaitForContinueTap;
                break;
            case PointsTallyStateID.WaitForContinueTap:
                if (InputManager.MainActionDown && ManagerWinUI.Win_UI_Ok)
                    ForceUpdate_Complete_Points_WaitForContinueTap();
                break;
            default:
                ErrorSink.Report($"In Level::Update_Complete_Points() -- unhandled state: {m_pointsTallyState}");
                break;
        }
    }

    private void CountPointsUp()
    {
        _countUp.Update(Clock.Current.Delta, clamp: true);
        // Points is read anew in each frame, so the count heads for the latest total: a quarter of
        // the way to 1200 shows 300. The product is made in double because float cannot hold every
        // whole number above 16,777,216, and the last digits of a large score could come out
        // wrong.
        ShowPoints((int)((double)_countUp.PercentElapsed * Points));
        // The old value of the counter is tested, so the sound comes on the first frame and then
        // on every 20th after it.
        if (_framesOfCountUp++ % k_soundSkipFrameCount == 0)
            AudioManager.Instance.Play(AudioManager.Instance.SFX_WinScreenTickUps);
    }

    private void ShowPoints(int points)
    {
        _pointsShown = points;
        Hud.Win_Label_YourScore.Text = Digits.Of(points);
    }

    private void JudgeScore()
    {
        // The highest target is asked first and reaching it exactly is enough: with targets of
        // 1000, 2000 and 3000, a score of 2000 is Great. The targets must rise from Good to Epic
        // for this to work.
        m_scoreStamp = Points >= Data.ScoreTarget_Epic ? WinStampTierID.Epic
            : Points >= Data.ScoreTarget_Great ? WinStampTierID.Great
            : Points >= Data.ScoreTarget_Good ? WinStampTierID.Good
            : WinStampTierID.NONE;
        LevelUtils.EndLevel(this, EnumLevelEndStatus.SUCCESS);
        HWSaveLoad.SaveSoon(); // the last star may have come after the win, and the player may stay here for hours
        if (m_scoreStamp == WinStampTierID.NONE)
        {
            CheckForHighScore();
            return;
        }

        _stateDelay.Set(k_win_qualityStampDelay);
        m_pointsTallyState = PointsTallyStateID.PlayerScoreQualityStamp;
    }

    private void CheckForHighScore()
    {
        _stateDelay.Set(k_win_newRecordStampDelay);
        // Only beating the old record counts: against 500, a score of 500 goes straight to waiting
        // for the tap and 501 gets the stamp. The delay set above holds back the stamp, not the
        // tap.
        m_pointsTallyState = Points > _highScoreBefore ? PointsTallyStateID.NewHighScoreRecord : PointsTallyStateID.WaitForContinueTap;
    }
}
