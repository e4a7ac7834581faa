using System.Linq;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Tests.Saves;

/// <summary>
/// What a player would miss, or find twice. Rewards, eggs and dragons are of kinds that nothing else in the game hands out early.
/// </summary>
internal sealed record Possessions(int Wins = 0, int Energy = 15, int Gems = 200, int Rewards = 0, int Eggs = 0, int Dragons = 0)
{
    public const string Reward = "Stone_5_Root";
    public const string Egg = "Dragon_Butterfly_0";
    public const string Dragon = "Dragon_Butterfly_1_Root";

    /// <summary>Starts the game and looks, in the camp too.</summary>
    public static Possessions Find(ScreenStage stage)
    {
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Camp);
        var things = DrawnObject.GetAllDrawnObjects();
        var kinds = things.Select(static thing => thing.Definition.PrefabName)
            .Concat(things.Where(static thing => thing.HasCustomLoot)
                .SelectMany(static orb => orb.CustomLootBundle.InstanceLoot.Select(static saved => saved.m_prefabName)))
            .ToList();
        return new Possessions(
            LevelDataManager.LevelData.Values.Sum(static level => level.TimesWon), Currencies.Energy, Currencies.Premium,
            kinds.Count(static kind => kind == Reward), kinds.Count(static kind => kind == Egg),
                kinds.Count(static kind => kind == Dragon));
    }

    /// <summary>As a shop does.</summary>
    public static void BuyReward(int gems)
    {
        Currencies.Charge(CurrencyID.Premium, gems);
        SaveLoad.AddItemToSavedBringHomeRewards(Reward);
    }
}
