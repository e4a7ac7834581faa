/*
 * Shows one part of a quest with its progress, and is filled anew by PortalPopup through Show. A
 * finished part shows only its completion mark, while an open one shows its item and whether the
 * board has something for it.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Features.Portals;

/// <summary>The card of one part of the portal's quest.</summary>
public sealed class UIQuest : Component
{
    public Label questHeader = null!;
    public Label questName = null!;
    public Component_View_DrawnObjectIcon questItem = null!;
    public Slider questProgress = null!;
    public SceneObject completeQuest = null!;
    public SceneObject notificationObject = null!;

    public void Show(Quest quest, int progress)
    {
        questHeader.Text = PortalManager.GetQuestHeader(quest.QuestActionTypeID);
        questName.Text = FeatureTexts.NameOf(quest.QuestPrefabName);
        questProgress.ShowProgress(progress, quest.Amount);
        // More than the amount also counts as done, so 6 of 5 is complete.
        completeQuest.Active = progress >= quest.Amount;
        if (questItem.SceneObject.Active = !completeQuest.Active)
            questItem.Show(quest.QuestPrefabName);
        notificationObject.Active = !completeQuest.Active && quest.IsAtHand();
    }
}
