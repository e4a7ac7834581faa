using Quillmere.Boards;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Features.Portals;

/// <summary>A small popup from which the player goes back to the portal.</summary>
public abstract class PortalNotice : FeaturePopup
{
    public void BackToPortal()
    {
        Dismiss();
        PortalManager.Instance.OpenPortal();
    }
}

/// <summary>What quests, upgrade items and levels are good for.</summary>
public sealed class PortalInfoPopup : PortalNotice
{
    public override PopupType Type => PopupType.PortalInfo;
}

/// <summary>What is still missing for the next level.</summary>
public sealed class CannotUpdatePortalPopup : PortalNotice
{
    public Slider questProgress = null!;
    public Slider dragonPowerProgress = null!;

    public override PopupType Type => PopupType.PortalCannotUpdate;

    public void Initialize(PortalStep step, PlayerPortalData record)
    {
        questProgress.ShowProgress(record.UpgradeItemAmount, step.UpgradeItem);
        dragonPowerProgress.ShowProgress(DrawnObject.GetCampDragonPower(), step.DragonPower);
    }
}

/// <summary>Asks before gems are paid for another quest.</summary>
public sealed class SkipPortalQuestPopup : PortalNotice
{
    public Label skipCostLabel = null!;

    private PortalQuest _quest = null!;

    public override PopupType Type => PopupType.PortalSkipQuest;

    public void Initialize(PortalQuest quest) => (_quest, skipCostLabel.Text) = (quest, Digits.Of(quest.SkipCost));

    public void Skip()
    {
        PortalManager.Instance.SkipQuest(_quest);
        BackToPortal();
    }
}

public sealed class LockPortalPopup : PowerLockPopup
{
    public override PopupType Type => PopupType.PortalLock;
}
