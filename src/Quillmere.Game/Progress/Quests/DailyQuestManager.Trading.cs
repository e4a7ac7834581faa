using System.Linq;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Flow;

namespace Quillmere.Progress;

// Things fly up to the ship, and sacks come down.
public sealed partial class DailyQuestManager
{
    private const float SecondsForDialogToClose = 0.5f;
    private const float SecondsOfFlight = 1;

    /// <summary>They count only when they arrive, but must neither be given twice nor be followed by more than is wanted.</summary>
    private readonly List<DrawnObject> _inFlight = [];

    /// <summary>What the player could hand over now, at most what is still missing.</summary>
    public int GetCountOfRequestedItemAvailableInCamp()
    {
        if (InCamp(Active?.requestedItemId) is not { } things)
            return 0;

        var count = 0;
        foreach (var thing in things)
            count += CanBeGiven(thing) ? 1 : 0;
        return Math.Min(count, CountStillWanted());
    }

    /// <summary>An open dialog closes first, so that the player sees them fly.</summary>
    public void CollectAvailableItemsFromCamp()
    {
        if (Active is not { } active || GetShip() is not { } ship)
            return;

        if (CountStillWanted() > 0 && ShouldRefresh())
        {
            _ = GetTimeRemaining(); // the next favour comes instead, and would not count what was given for this one
            return;
        }

        var chosen = InCamp(active.requestedItemId)?.Where(CanBeGiven).Take(CountStillWanted()).ToList() ?? [];
        if (TryHideDialog())
            Stage.Current.Motions.Call(ship.SceneObject, SecondsForDialogToClose, HandIn);
        else
            HandIn();

        void HandIn()
        {
            foreach (var thing in chosen)
                if (ship.IsAlive() && CanBeGiven(thing) && CountStillWanted() > 0)
                    Fly(thing, ship, active);
        }
    }

    /// <summary>Pays a quest that is complete. The next one comes only when its time has come.</summary>
    public void CompleteQuest()
    {
        TryHideDialog();
        if (Active is not { } done || !IsCompleted || GetShip() is not { } ship)
            return;

        DropSack(PrefabDB.kPrefabName_DailyQuest_Rucksack, ship, done.rewardedItemId, done.rewardItemCount);
        if (done.bonusChance > Chance.Current.Range(0, 100))
            DropSack(PrefabDB.kPrefabName_DailyQuest_Rucksack_Bonus, ship, done.bonusItemId, done.bonusItemCount);
        if (HWEggBankManager.IsFeatureActive())
            foreach (var egg in HWEggBankItemDropManager.TrySpawnEggBankItems(HWEggBankItemDropEvent.Rivu))
                DrawnObject.CreateAtPointAndSwoopToFreeCell(egg, Globals.Vec2(ship.DrawnCenter));

        Report("collect", done);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Rivu_TapCollectReward);
        quest.numOfQuestsCompleted++;
        (quest.previousQuestId, quest.activeQuestInfo) = (done.questId, null);
    }

    /// <summary>Not what is dead, and not what merges, is carried or flies already.</summary>
    private static bool CanBeGiven(DrawnObject thing) => thing.IsAlive() && thing.IsInASelectableState();

    /// <summary>The sack is filled before it looks for room: on a full board it goes into an orb.</summary>
    private static void DropSack(string sackName, DrawnObject ship, string content, int count)
    {
        if (KindOf(content) is not { } kind || count < 1 || DrawnObject.Create(sackName) is not { } sack)
            return;

        sack.CustomLootBundle.Clear();
        for (var i = 0; i < count; i++)
            sack.CustomLootBundle.AddLoot(DrawnObject.Create_SaveData(kind));
        sack.SetRootPosition(Globals.Vec2(ship.DrawnCenter));
        Globals.SwoopDropToFreeMetaCell_OrShoveIntoOrb(sack, wasObjectCreatedThisFrame: true);
    }

    private int CountStillWanted()
    {
        _inFlight.RemoveAll(static thing => !thing.IsAlive());
        return Math.Max(0, GetRemainingItemCount() - _inFlight.Count);
    }

    private void Fly(DrawnObject thing, DrawnObject ship, DailyQuestActiveInfo active)
    {
        _inFlight.Add(thing);
        thing.Deselect(moveCenterForce: false);
        thing.SetMatchState(MatchStateID.ReservedByEnemy); // out of everybody's reach, yet saved if the player leaves now
        thing.AttachParticles(PrefabDB.GetPrefab(PrefabDB.kPrefabName_DailyQuest_ItemTrail_FX), particleZPush: 0.1f);
        Stage.Current.Motions.MoveTo(thing.m_root!, ship.DrawnCenter with { Z = ship.Z - 1 },
            new Pace(SecondsOfFlight, Ease.InOutCubic) { OnPass = Arrive });

        void Arrive()
        {
            if (!_inFlight.Remove(thing) || !thing.IsAlive() || !ship.IsAlive() || Game.IsChangingScenes) // it lies in the saved camp
                return;

            thing.DestroyDrawnObject();
            active.collectedItemCount++;
            Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_DailyQuest_ItemHit_FX, ship.DrawnCenter);
            var audio = AudioManager.Instance;
            audio.Play(audio.SFX_Rivu_ItemHitsShip);
            if (IsCompleted)
                audio.Play(audio.SFX_Rivu_QuestConditionComplete);
        }
    }
}
