using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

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
        questName.Text = NameOf(quest);
        questProgress.ShowProgress(progress, quest.Amount);
        completeQuest.Active = progress >= quest.Amount;
        if (questItem.SceneObject.Active = !completeQuest.Active)
            questItem.Show(quest.QuestPrefabName);
        notificationObject.Active = !completeQuest.Active && quest.IsAtHand();
    }

    /// <summary>Where a whole category counts, the name of the pictured kind would ask for too little.</summary>
    private static string NameOf(Quest quest) =>
        (quest.Category == QuestCategory.CategoryBase ? ScriptLocalization.Find($"Season/Category_{quest.QuestCategoryID}") : null)
        ?? (quest.Category == QuestCategory.None ? "" : FeatureTexts.NameOf(quest.QuestPrefabName));
}
