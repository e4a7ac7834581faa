/*
 * Fills the portal's main popup from what PortalManager holds: the player's record, the next step
 * and the active quest. Initialize writes the level, the two sliders toward the next level and the
 * quest panel in one go, reading the manager once. The button methods all dismiss the popup first
 * and then hand over to the manager, the season or another popup, which carries on from there.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Features.Seasons;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.Portals;

/// <summary>The portal's level with the way to the next, its quest and what that gives.</summary>
public sealed class PortalPopup : FeaturePopup
{
    public Label portalLevelLabel = null!;
    public SceneObject lastLevelPortal = null!;
    public SceneObject upgradePortal = null!;
    public Slider dragonProgress = null!;
    public Slider portalQuestProgress = null!;
    public SceneObject enableUpgradeButton = null!;
    public SceneObject disableUpgradeButton = null!;
    public SceneObject seasonButton = null!;
    public List<UIQuest> parts = [];
    public SceneObject andMarker = null!;
    public SceneObject orMarker = null!;
    public ThingCard questReward = null!;
    public SceneObject portalUpgradeItem = null!;
    public SceneObject rewardsSeparator = null!;
    public SceneObject skipQuestButton = null!;
    public Label skipCost = null!;
    public SceneObject claimQuestRewardButton = null!;
    public SceneObject backGround = null!;

    public override PopupType Type => PopupType.Portal;

    private static PortalManager Manager => PortalManager.Instance;

    public void Initialize()
    {
        var (record, step) = (Manager.PlayerPortalData, Manager.ActiveStep);
        // PortalStep counts from zero, so a record with step 0 is shown as level 1.
        portalLevelLabel.Text = ScriptLocalization.Format("Portal/Level", record.PortalStep + 1);
        (lastLevelPortal.Active, upgradePortal.Active) = (step is null, step is not null);
        // Without a next step there are no targets to measure against, so the sliders and buttons
        // are left as they are and only lastLevelPortal shows.
        if (step is not null)
        {
            enableUpgradeButton.Active = Manager.IsReadyToUpgrade(step);
            disableUpgradeButton.Active = !enableUpgradeButton.Active;
            dragonProgress.ShowProgress(DrawnObject.GetCampDragonPower(), step.DragonPower);
            portalQuestProgress.ShowProgress(record.UpgradeItemAmount, step.UpgradeItem);
        }

        SetQuestPanel(Manager.ActiveQuest, record);
        seasonButton.Active = SeasonManager.Instance.IsSeasonReady();
    }

    public void ShowInfo()
    {
        Dismiss();
        Controller.OpenPopup(PopupType.PortalInfo);
    }

    public void ShowSeason()
    {
        Dismiss();
        SeasonManager.Instance.OpenSeason(setPanelPos: true);
    }

    /// <summary>
    /// Needs a next step: ActiveStep is null at the last level, so this may be called only while
    /// Initialize finds one.
    /// </summary>
    public void Upgrade()
    {
        Dismiss();
        Manager.UpgradePortal(Manager.ActiveStep!);
    }

    public void Skip()
    {
        Dismiss();
        Show<SkipPortalQuestPopup>(PopupType.PortalSkipQuest)?.Initialize(Manager.ActiveQuest);
    }

    public void Claim()
    {
        Dismiss();
        Manager.ClaimReward(Manager.ActiveQuest, Manager.ActiveStep);
    }

    private void SetQuestPanel(PortalQuest quest, PlayerPortalData record)
    {
        andMarker.Active = quest is { Quests.Length: > 1, QuestType: PortalQuestType.And };
        orMarker.Active = quest is { Quests.Length: > 1, QuestType: PortalQuestType.Or };
        // The assignment inside the condition hides cards beyond the quest's parts. With two parts
        // and three cards, the third is switched off and not filled. Progress counts as 0 while no
        // amounts are recorded; otherwise there must be one for each part.
        for (var i = 0; i < parts.Count; i++)
            if (parts[i].SceneObject.Active = i < quest.Quests.Length)
                parts[i].Show(quest.Quests[i], record.LastQuestAmount?[i] ?? 0);

        questReward.Show(quest.Reward.PrefabName, quest.Reward.Amount);
        // Shown only while upgrade items are still missing: 3 of 5 shows it, 5 of 5 hides it.
        // Without a next step the comparison with null is false, which hides it too.
        portalUpgradeItem.Active = rewardsSeparator.Active = record.UpgradeItemAmount < Manager.ActiveStep?.UpgradeItem;
        claimQuestRewardButton.Active = backGround.Active = Manager.QuestComplete;
        skipQuestButton.Active = !Manager.QuestComplete && !Manager.IsPortalComplete();
        skipCost.Text = Digits.Of(quest.SkipCost);
    }
}
