/*
 * Keeps the portal's saved record and moves it forward. The constructor loads the record and fits
 * it to the present Portal data. OpenPortal draws the first quest; ClaimReward and SkipQuest then
 * draw the next through RenewPortalQuestData, and Upgrade raises the step and empties the count of
 * upgrade items. The Renew methods change the record only in memory, so SaveData has to follow
 * them for the change to last.
 */
using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Progress;

namespace Quillmere.Features.Portals;

/// <summary>The portal off the camp. It asks one quest at a time; each gives a reward and one of the items that upgrade it.</summary>
public sealed partial class PortalManager : IPowerLocked
{
    /// <summary>
    /// The record is stored under the class's name, so renaming PlayerPortalData would leave saved
    /// progress unread.
    /// </summary>
    private const string Key = nameof(PlayerPortalData);

    private static PortalManager? _instance;

    private readonly DataService_PlayerPrefs<PlayerPortalData> _dataService = new();

    private PortalManager()
    {
        PlayerPortalData = _dataService.Load(Key);
        if (CurrentPortal is null)
            return;

        // A step beyond the last becomes the number of steps, which means complete: 7 saved with 5
        // steps is read as 5.
        Record.PortalStep = Math.Min(Record.PortalStep, CurrentPortal.Steps.Count);
        var isKnown = Record.ActivePortalQuest >= 0 && Record.ActivePortalQuest < CurrentPortal.PortalQuests.Count;
        // This comes before the next check, because ActiveQuest looks the quest up by this index.
        if (!isKnown)
            Record.ActivePortalQuest = 0;
        // Progress has to match the quest part for part, as the counting indexes both together. A
        // null stays null, so that OpenPortal still knows the first time.
        if (Record.LastQuestAmount is { } progress && (!isKnown || progress.Length != ActiveQuest.Quests.Length))
            RenewPortalQuestData();
        QuestComplete = CheckQuestsComplete();
    }

    public static PortalManager Instance => _instance ??= new PortalManager();

    public PlayerPortalData PlayerPortalData { get; }

    /// <summary>
    /// A portal without quests is treated as none, so where there is one, quest 0 exists to fall
    /// back on.
    /// </summary>
    public Portal? CurrentPortal { get; } = FeatureData.Load<Portal>(nameof(Portal)) is { PortalQuests.Count: > 0 } portal ? portal : null;

    /// <summary>The doorway has to show the quest anew.</summary>
    public bool NewQuest { get; set; } = true;

    public bool QuestComplete { get; private set; }

    public PortalQuest ActiveQuest => CurrentPortal!.GetQuest(Record.ActivePortalQuest);

    /// <summary>None when the portal is complete.</summary>
    public PortalStep? ActiveStep => IsPortalComplete() ? null : CurrentPortal?.GetStep(Record.PortalStep);

    bool IPowerLocked.IsUnlocked => IsPortalUnlocked();

    private PlayerPortalData Record => PlayerPortalData;

    public static string GetQuestHeader(GameActionTypeID actionType) =>
        CPRConverter.GetNumberByLocalize(ScriptLocalization.Find($"Portal/Header_{actionType}") ?? "");

    public bool HasPortal() => CurrentPortal is not null;

    public bool IsPortalUnlocked() => CurrentPortal is { } portal && DrawnObject.GetCampDragonPower() >= portal.DragonPowerToUnlock;

    /// <summary>
    /// Without a portal the limit is 0, so this is true and nothing is counted.
    /// </summary>
    public bool IsPortalComplete() => Record.PortalStep >= (CurrentPortal?.Steps.Count ?? 0);

    /// <summary>
    /// Dragon power is only compared, not spent; meeting either number exactly is enough.
    /// </summary>
    public bool IsReadyToUpgrade(PortalStep? step) =>
        step is not null && Record.UpgradeItemAmount >= step.UpgradeItem && DrawnObject.GetCampDragonPower() >= step.DragonPower;

    public string GetProgressbarText() => PowerMeter.Text(CurrentPortal?.DragonPowerToUnlock);

    public float GetProgressbarValue() => PowerMeter.Value(CurrentPortal?.DragonPowerToUnlock);

    public void OpenPortal()
    {
        if (!IsPortalUnlocked())
        {
            FeaturePopup.Show<LockPortalPopup>(PopupType.PortalLock)
                ?.Initialize(CurrentPortal?.DragonPowerToUnlock ?? Portal.UsualDragonPower);
            return;
        }

        // Asked before the draw, which fills LastQuestAmount and would hide the answer.
        var isFirstTime = Record.LastQuestAmount is null;
        if (isFirstTime)
            RenewPortalQuestData();
        SaveData();
        if (isFirstTime)
            FeaturePopup.Show<PortalInfoPopup>(PopupType.PortalInfo);
        else
            FeaturePopup.Show<PortalPopup>(PopupType.Portal)?.Initialize();
    }

    public void UpgradePortal(PortalStep step)
    {
        if (IsReadyToUpgrade(step))
            Upgrade();
        else
            FeaturePopup.Show<CannotUpdatePortalPopup>(PopupType.PortalCannotUpdate)?.Initialize(step, Record);
    }

    /// <summary>The quest stays.</summary>
    public void Upgrade()
    {
        // The step stops at the number of steps, since ActiveStep and IsPortalComplete take that
        // number as the end.
        if (!IsPortalComplete())
            Record.PortalStep++;
        NewQuest = true;
        RenewPortalUpgradeData();
        SaveData();
    }

    public void RenewPortalUpgradeData() => Record.UpgradeItemAmount = 0;

    /// <summary>A complete portal counts nothing, so another quest would be worth nothing.</summary>
    public void SkipQuest(PortalQuest quest)
    {
        // Completeness is tested first, so a complete portal takes no gems.
        if (IsPortalComplete() || !FeatureRewards.TryCharge(quest.SkipCost))
            return;

        RenewPortalQuestData();
        SaveData();
    }

    public void ClaimReward(PortalQuest quest, PortalStep? step)
    {
        Reports.Info("reward claimed");
        FeatureRewards.Give(quest.Reward.PrefabName, quest.Reward.Amount);
        // Items stop at what the step needs: with 3 needed and 3 held, another claim leaves 3.
        // Without a step the reward is given but no item is added.
        if (step is not null)
            Record.UpgradeItemAmount = Math.Min(Record.UpgradeItemAmount + 1, step.UpgradeItem);
        RenewPortalQuestData();
        SaveData();
    }

    /// <summary>Draws another quest; the same begins again if there is no other.</summary>
    public void RenewPortalQuestData()
    {
        // On step 4 with a range of 2, quests of levels 2 to 4 may come, except the present one.
        var others = CurrentPortal!.QuestsFor(Record.PortalStep).Where(i => i != Record.ActivePortalQuest).ToList();
        if (others.Count > 0)
            Record.ActivePortalQuest = others[Chance.Current.Range(0, others.Count)];
        // The array is made after the choice because its length is that of the new quest.
        Record.LastQuestAmount = new int[ActiveQuest.Quests.Length];
        (NewQuest, QuestComplete) = (true, false);
    }

    public void SaveData() => _dataService.Save(Key, Record);

    /// <summary>
    /// The next use of Instance loads the record again.
    /// </summary>
    internal static void Reset() => _instance = null;
}
