using System.Linq;
using Quillmere.Boards;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;
using Quillmere.Services;

namespace Quillmere.Tests;

/// <summary>Short cuts to Rivu, the egg bank and the dragon book.</summary>
internal static class Collecting
{
    public const string Wish = "Dreamflower_2";

    public static DailyQuestManager Quests => Game.Instance!.DailyQuestManager!;

    /// <summary>Wakes all land that no fog hides, and takes away what stood on it. What the camp brings itself keeps its place.</summary>
    public static void ClearLand(this ScreenStage stage)
    {
        foreach (var cell in Board.Instance.AllCells.ToList())
        {
            if (cell.Occupant is { Definition.Saves: true } thing)
                thing.DestroyDrawnObject();
            cell.DeathComponent?.InstantHeal(pointsMultiplier: 0);
        }

        stage.Run(seconds: 1);
    }

    /// <summary>Brings Rivu to a cleared camp, with a wish for so many flowers.</summary>
    public static DailyQuestActiveInfo CallRivu(this ScreenStage stage, int wanted, int inCamp)
    {
        stage.ClearLand();
        stage.PutMany(Wish, inCamp);
        Quests.OnEnterCamp(forceSpawn: true);
        var quest = Quests.quest.activeQuestInfo!;
        (quest.requestedItemId, quest.requestedItemCount) = (Wish, wanted);
        CameraManager.Instance!.CenterAt(DailyQuestManager.k_RivuSpawnPoint.X, DailyQuestManager.k_RivuSpawnPoint.Y);
        stage.Run(seconds: 4);
        return quest;
    }

    /// <summary>They don't merge with each other as they land.</summary>
    public static List<DrawnObject> PutMany(this ScreenStage stage, string kind, int count)
    {
        Game.CampAllowChainReactions = false;
        return [.. Enumerable.Range(0, count).Select(_ => stage.Put(kind))];
    }

    /// <summary>Switches the egg bank on, at two gems an egg, and fills it.</summary>
    public static void FillBank(params string[] eggs)
    {
        Camping.Switch(EFConsts.AB_TEST_KEY__EGG_BANK, new HWEggBankVariant { isEnabled = true, pricing = { value = 2 } });
        HWEggBankManager.LoadEggsFromSaveData([.. eggs]);
        InLevel_UIEventHandler.Instance.Egg_Bank!.Get<Component_View_EggBankButton>()!.OnLevelReady();
    }

    public static DragonBookView OpenBook(this ScreenStage stage)
    {
        InLevel_UIEventHandler.Instance.ShowDragonBook();
        stage.Settle();
        return stage.Find<DragonBookView>()!;
    }
}
