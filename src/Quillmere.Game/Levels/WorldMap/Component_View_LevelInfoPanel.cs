/*
 * Shows the details of one place on the world map and lets the player enter it. ShowForLevel is
 * the way in: it sets _levelID, _level and _location together, opens the panel and has
 * UpdateLevelInfo fill it from those fields. The same panel serves levels, challenges and camps,
 * so the fill also switches off what the place shown before may have left on. A change of language
 * fills an open panel again, and OnStep handles the back button and withdraws the video offer when
 * it no longer holds.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market.Ads;

namespace Quillmere.Levels;

/// <summary>Tells of a level before the player enters it: what it asks, what it gives, how it went so far and what it costs.</summary>
public sealed partial class Component_View_LevelInfoPanel : Localized
{
    /// <summary>
    /// For the wins of a level; the other colour is for the land of a camp.
    /// </summary>
    public static readonly Colour Color_ProgressBarLightBlue = new(0.714f, 0.612f, 1);
    public static readonly Colour Color_ProgressBarDuskBlue = new(0.945f, 0.612f, 1);

    public Component_View_UITransition Transitioner = null!;

    /// <summary>As wide as what the panel covers of the map.</summary>
    public Widget CameraScreenOffsetWidthMarker = null!;

    public Label Label_LevelName = null!;
    public Label Label_CampName = null!;

    // What wins the level, and its stars. A camp has a picture instead.
    public SceneObject Goals = null!;
    public SceneObject CampView = null!;
    public Component_View_DrawnObjectIcon WinIcon = null!;
    public Label Label_WinGoal = null!;
    public Label[] StarGoalLabels = [];
    public SceneObject ChallengeWords = null!;

    // The best time and score of a level; of a camp its dragon power and score.
    public SceneObject ClockIconObj = null!;
    public SceneObject DragonPowerIconObj = null!;
    public Label Label_BestTime = null!;
    public Label Label_HighScore = null!;

    // The way to the next present; of a camp its green land.
    public SceneObject Slot3Container = null!;
    public Component_View_DrawnObjectIcon DrawnIcon3 = null!;
    public Slider Slot3ProgressSlider = null!;
    public Widget Slot3ProgressSliderWidget = null!;
    public Label Label_ItemsCollected = null!;

    public Label Label_PlayButtonText = null!;
    public Label Label_PlayButtonText_NoEnergyRing = null!;
    public SceneObject EnergySpriteObj = null!;
    public Label Label_EnergyCost = null!;
    public SceneObject rewardedVideoButton = null!;

    /// <summary>What a challenge hides.</summary>
    public SceneObject[] StandardUI = [];

    public Component_View_ChallengeUIHolder_v1 ChallengeLevelUI_v1 = null!;
    public Component_View_ChallengeUIHolder_v2 ChallengeLevelUI_v2 = null!;

    /// <summary>
    /// Empty until the first ShowForLevel, and kept when the panel is hidden.
    /// </summary>
    private string _levelID = "";
    private WorldMapLocation? _location;
    /// <summary>
    /// Null until the first ShowForLevel, so whatever reads it, GetCost included, needs a level to
    /// have been set. It changes only together with _levelID.
    /// </summary>
    private LevelData _level = null!;
    private float _secondsSinceVideoCheck;

    /// <summary>
    /// There is an offer only when the player has too little energy for this level: with a cost of
    /// 5, having 4 allows it and having 5 doesn't.
    /// </summary>
    private bool CanOfferVideo =>
        Currencies.GetCurrencyAmount(CurrencyID.Energy) < GetCost() && AdVideoManager.CanShowRewardedVideo() && Device.Current.IsOnline;

    /// <summary>
    /// The counter lives in Game and outlasts the panel, so this has to be matched by OnDisable.
    /// </summary>
    protected override void OnEnable() => Game.NumAndroidBackButtonHandlersShowing++;

    protected override void OnStep()
    {
        // While a popup is open the button isn't meant for the panel, which stays as it is.
        if (Game.AndroidBackButtonOrESCPressed && !Component_View_IsModal.AreAnyPopupsShowing())
            Transitioner.Hide();

        _secondsSinceVideoCheck += Stage.Clock.Delta;
        // Checks the offer about once a second instead of at each step.
        if (_secondsSinceVideoCheck <= 1)
            return;

        _secondsSinceVideoCheck = 0;
        // Only takes the offer away, for instance when the device goes offline or enough energy
        // has come in; ShowForLevel is what turns it on.
        if (rewardedVideoButton.Active && !CanOfferVideo)
            rewardedVideoButton.Active = false;
    }

    /// <summary>
    /// Stops at 0, so that a surplus OnDisable can't leave a negative count that would swallow the
    /// next OnEnable.
    /// </summary>
    protected override void OnDisable() =>
        Game.NumAndroidBackButtonHandlersShowing = Math.Max(0, Game.NumAndroidBackButtonHandlersShowing - 1);

    public void ShowForLevel(string levelID)
    {
        // An unknown id changes nothing: the panel stays closed, or goes on showing the level it
        // had.
        if (LevelDataManager.LevelData[levelID] is not { } level)
            return;

        (_levelID, _level, _location) = (levelID, level, WorldMapManager.Instance.GetLocationForLevelID(levelID));
        Transitioner.Show();
        UpdateLevelInfo();
        Game.Instance?.player.ResetRvChaliceCount();
        Game.Instance?.curtain?.MakeReady();
        // Has to follow the assignment of _level, because the offer depends on the cost of the new
        // level.
        rewardedVideoButton.Active = EmberfoldAppConfig.REWARDED_VIDEO_ENABLED && CanOfferVideo;
    }

    /// <summary>
    /// The id outlives the showing, so the transition has to be asked as well.
    /// </summary>
    public bool IsShowingFor(string levelID) => levelID == _levelID && Transitioner.IsShowing;

    /// <summary>
    /// Null while the object is inactive, even though the last id is still remembered.
    /// </summary>
    public string? GetCurrentLevelID() => SceneObject.IsActiveInScene ? _levelID : null;

    /// <summary>
    /// Limited to the energy cap, so the panel doesn't ask for more than that: with a cap of 20, a
    /// level that needs 30 costs 20 here.
    /// </summary>
    public int GetCost() => Math.Min(WorldMapManager.EnergyToEnter(_level), Currencies.CurrencyCaps[CurrencyID.Energy]);

    public void PlayLevelButtonClicked()
    {
        // The id is empty only as long as no level was shown; there is nothing to enter then.
        if (_levelID.Length == 0)
            ErrorSink.Report("Trying to enter level when LevelInfoPanel's current level ID is set to an empty string.");
        else
            WorldMapManager.TryEnterLevelAndChargeProperEnergyCost(_levelID, addWorldMapToBackStack: true, Transitioner, _location);
    }

    public void VideoButtonClicked() => WorldMap_UIEventHandler.Instance.WatchRewardedVideoButtonClicked();

    public override void OnLocalize(bool Force)
    {
        // A hidden panel needs no update, as ShowForLevel fills it afresh. The test also keeps
        // UpdateLevelInfo from running before a level is set.
        if (Transitioner.IsShowing)
        {
            UpdateLevelInfo();
            WorldMapManager.Instance.MoveCameraTo(_levelID); // the panel has changed sides
        }
    }

    private static string ShortTime(float seconds) =>
        CPRConverter.GetNumberByLocalize(Timer.GetDisplayStringSmall(seconds, addLeadingZeros: false, numberOfSignificantSections: 3));

    private void UpdateLevelInfo()
    {
        // Set in both directions, because an ordinary level may follow a challenge on the same
        // panel.
        foreach (var part in StandardUI)
            part.Active = !_level.IsChallenge;

        // Both labels get the same text, with the number sign replaced by the level's place in its
        // chain; the next statement shows just the one that fits.
        Label_LevelName.Text = Label_CampName.Text = CPRConverter.GetNumberByLocalize(
            MapTexts.Fill(_level.M_LocKey_OnMap, LevelData.k_NUMBER_SIGN, _level.LevelChainNumber));
        (Label_LevelName.SceneObject.Active, Label_CampName.SceneObject.Active) = (_level.IsALevel, _level.IsAHomeArea);
        ShowGoals();
        ShowRewards();
        ShowRecords();
        ShowProgress();
        ShowPlayButton();
        SetUpForChallengeLevel();
    }

    private void ShowGoals()
    {
        (Goals.Active, CampView.Active) = (_level.IsALevel, _level.IsAHomeArea);
        // The goals are hidden for a camp, so their old contents can stay.
        if (_level.IsAHomeArea)
            return;

        // Null for a level without a win condition, which hides the icon and gives the text for an
        // unknown goal.
        var wanted = _level.HasWinCondition ? MatchObjectDefinition.Definitions[_level.LevelCompletion_PrefabName] : null;
        WinIcon.SceneObject.Active = wanted is not null;
        // An amount of 12 gives "× 12", while a single thing is called by its name.
        Label_WinGoal.Text = wanted is null ? ScriptLocalization.Get("Script/LevelInfo_GoalUnknown")
            : _level.LevelCompletion_PrefabAmount > 1 ? $"× {Digits.Of(_level.LevelCompletion_PrefabAmount)}"
            : wanted.Name;
        if (wanted is not null)
            DrawnObject.CreateIcon_ForView(wanted.PrefabName, WinIcon, anchorToBottomOfBounds: false, removeParticleSystems: true);

        var goals = _level.ActiveStarGoals;
        // Runs over the labels, not the goals: with 3 labels and 2 goals the third label is hidden
        // and emptied. Goals beyond the last label don't appear.
        for (var i = 0; i < StarGoalLabels.Length; i++)
        {
            StarGoalLabels[i].SceneObject.Active = i < goals.Count;
            StarGoalLabels[i].Text = i < goals.Count ? CPRConverter.GetNumberByLocalize(goals[i].Text) : "";
        }
    }

    private void ShowRecords()
    {
        (ClockIconObj.Active, DragonPowerIconObj.Active) = (_level.IsALevel, _level.IsAHomeArea);
        (Label_BestTime.Text, Label_HighScore.Text) = _level switch
        {
            { IsAHomeArea: true, HomeStats: { } camp } => (Digits.Of(camp.m_dragonPower), Digits.Grouped(camp.m_runningScore)),
            { IsAHomeArea: true } => ("-", "-"),
            { EverCompleted: true } => (ShortTime(_level.BestTime), Digits.Grouped(_level.HighScore)),
            _ => (" - ", " - "),
        };
    }

    private void ShowProgress()
    {
        // A camp needs its stats for this, and a challenge hides the row even if it has progress
        // rewards.
        Slot3Container.Active = _level is { IsAHomeArea: true, HomeStats: not null } or { HasProgressRewards: true, IsChallenge: false };
        // The whole is healed and unhealed land together: 30 healed and 90 unhealed give 30 / 120
        // and a bar at a quarter.
        if (_level is { IsAHomeArea: true, HomeStats: { } camp })
            Show(PrefabDB.kPrefabName_HomeInfo_HealLand, Color_ProgressBarDuskBlue, camp.m_healedLand,
                camp.m_healedLand + camp.m_unhealedLand, "");
        else if (_level.HasProgressRewards)
            Show(_level.GetProgressRewardPrefabName(), Color_ProgressBarLightBlue, _level.TimesWonSinceLastReward,
                _level.GetTotalWinsNeededForThisProgressReward(), ScriptLocalization.Get("Script/Level_Wins"));

        void Show(string icon, Colour colour, int done, int all, string unit)
        {
            DrawnObject.CreateIcon_ForView(icon, DrawnIcon3, anchorToBottomOfBounds: false, removeParticleSystems: true);
            Slot3ProgressSliderWidget.Colour = colour;
            // The cast comes before the division, as whole numbers would give 0 for 3 of 4 instead
            // of 0.75. A total of 0 gives an empty bar and avoids dividing by it.
            Slot3ProgressSlider.Value = all > 0 ? (float)done / all : 0;
            // A camp passes no unit; Trim removes any space left at the ends.
            Label_ItemsCollected.Text = Digits.InReadingOrder($"{Digits.Of(done)} / {Digits.Of(all)}", unit).Trim();
        }
    }

    private void ShowPlayButton()
    {
        // Picks which of the two labels is shown and gets the text. For the text the first match
        // counts: a saved game gives "continue" even on a level that was completed before.
        var isFree = _level.EnergyCost < 1;
        (Label_PlayButtonText_NoEnergyRing.SceneObject.Active, Label_PlayButtonText.SceneObject.Active) = (isFree, !isFree);
        (isFree ? Label_PlayButtonText_NoEnergyRing : Label_PlayButtonText).Text = ScriptLocalization.Get(
            Level.LevelSaveFileExists(_levelID) ? "Script/Level_Continue"
            : _level.EverCompleted ? "Script/Level_PlayAgain"
            : "Script/Level_Play");
        EnergySpriteObj.Active = GetCost() > 0;
        Label_EnergyCost.Text = Digits.Of(GetCost());
    }

    private void SetUpForChallengeLevel()
    {
        // Chooses between the two challenge views. At most one of them is active, and both are
        // switched off before the return below, so an ordinary level doesn't keep the view of a
        // challenge.
        var hasStages = EmberfoldAppConfig.CHALLENGE_LEVEL_VERSION_2_ACTIVE;
        ChallengeLevelUI_v1.SceneObject.Active = _level.IsChallenge && !hasStages;
        ChallengeLevelUI_v2.SceneObject.Active = _level.IsChallenge && hasStages;
        ChallengeWords.Active = _level.IsChallenge;
        if (!_level.IsChallenge)
            return;

        // Replaces the text that ShowPlayButton has just set, so this method has to run after it.
        Label_PlayButtonText.Text = ScriptLocalization.Get("Script/Challenge_PlayChallenge");
        // Only the view that is active gets the level.
        if (hasStages)
            ChallengeLevelUI_v2.Init(_level);
        else
            ChallengeLevelUI_v1.Init(_level);
    }
}
