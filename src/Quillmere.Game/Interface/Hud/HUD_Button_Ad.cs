/*
 * Runs the HUD button that trades a rewarded video for an egg. At the start it picks a random
 * reward and draws it as the button's icon. A press opens a question, and only its green button
 * leads on to Event_TriggerAd, which hands a reward to AdManager. The button doesn't show or hide
 * itself: HUDButtonSpotManager reads WantsToShow and AdButtonObj and decides.
 */
using Quillmere.Analytics.GameEvents;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Market.Advertising;

namespace Quillmere.Interface;

/// <summary>Offers an egg for watching a video, whenever <see cref="AdManager"/> has one.</summary>
public sealed class HUD_Button_Ad : Component
{
    /// <summary>
    /// Template names from which a reward is drawn at random, with the same chance of being listed
    /// more than once.
    /// </summary>
    [Names(ContentKind.Templates)]
    public string[] PossibleRewardPrefabs = [];

    public Component_View_DrawnObjectIcon m_drawnButtonIcon = null!;

    /// <summary>
    /// Null until SetPrefabForReward has run. Until then RefreshButtonRewardIcon draws nothing.
    /// </summary>
    private string? _currentReward;

    /// <summary>That of this scene, hidden or not.</summary>
    public static HUD_Button_Ad? Instance => Stage.Current.Widgets.Root?.SceneObject.FindBelow<HUD_Button_Ad>(includeInactive: true);

    public static SceneObject? AdButtonObj => Instance?.SceneObject;

    public bool WantsToShow => AdManager.MeetsCriteriaForShowingAd();

    protected override void OnStart()
    {
        // The reward must be chosen before the icon is drawn, or the icon would be skipped.
        SetPrefabForReward();
        RefreshButtonRewardIcon();
    }

    public void SetPrefabForReward() => _currentReward = Globals.RandomElement(PossibleRewardPrefabs);

    public void RefreshButtonRewardIcon()
    {
        if (_currentReward is not null)
            DrawnObject.CreateIcon_ForView(_currentReward, m_drawnButtonIcon, anchorToBottomOfBounds: false, removeParticleSystems: true);
    }

    public void Event_Pressed()
    {
        // Stamped when the question opens, whatever the player then answers.
        InnerMetrics.MostRecentAdDialog = new TimeStamp();
        // A tap outside doesn't close the question, and the red button has no callback, so
        // declining triggers nothing here.
        var question = ModalGeneric2ButtonDefinition.Presets.Simple2Button(
            ScriptLocalization.Get("Script/Dialog_WatchAdConfirm_Title"), ScriptLocalization.Get("Script/Dialog_WatchAdConfirm_Body"),
            ScriptLocalization.Get("Script/Button_WatchForEgg"), ScriptLocalization.Get("Script/Button_HideThis"),
            greenButtonCallback: Event_TriggerAd, redButtonCallback: null, closedCallback: null, closeWithExternalTap: false,
                obscureScreen: true);
        question.SetFocalObject(MatchObjectDefinition.Definitions[PrefabDB.kPrefabName_CategoryMysteryEggs], enableRays: true);
        PopupManager.Show(question, PopupAdditionMode.STACK);
        // Has the shared spot decided anew after the stamp above, instead of hiding this button
        // directly.
        HUDButtonSpotManager.Instance.UpdateButtonVisibility();
    }

    public void Event_TriggerAd() => AdManager.TryShowRewardedAd(Globals.RandomElement(PossibleRewardPrefabs), secondReward: null);
}
