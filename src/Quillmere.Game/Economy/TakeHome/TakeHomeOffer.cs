using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Economy;

/// <summary>Draws what a won level offers to take home, and what of it is free. The limits are in the sheet of levels.</summary>
public sealed class TakeHomeOffer
{
    private readonly List<Entry> _entries = [];
    private readonly LevelData _level;
    private readonly int _allowed;
    private readonly int _mostFree;

    // Only some entries count towards the two limits.
    private int _picks;
    private int _frees;

    private TakeHomeOffer(LevelData level, int allowed) =>
        (_level, _allowed, _mostFree) = (level, allowed, level.MaxFreeLoot < 0 ? int.MaxValue : level.MaxFreeLoot);

    /// <param name="level">Names the rewards.</param>
    /// <param name="allowed">How many the player's stars allow; chests and other strokes of luck come on top.</param>
    /// <param name="things">What can be taken from the board, the best first.</param>
    /// <returns>The entries in the order in which they are shown.</returns>
    public static List<Entry> Draw(LevelData level, int allowed, List<DrawnObject> things)
    {
        var offer = new TakeHomeOffer(level, allowed);
        offer.AddVictoryChest();
        offer.AddEgg();
        if (level.PremiumReward is { } premium && Globals.Chance(level.PremiumRewardChance))
            offer.Add(premium, isFree: false);
        offer.AddEggChest();
        offer._entries.AddRange(GetForced(things));
        offer.AddCoins();
        var nests = offer.ChooseNests();
        offer.AddFreeRewards();
        nests.ForEach(nest => offer.Add(nest, isFree: false));
        if (!level.CreationLootDisabled)
            offer.AddFromBoard(things.FindAll(static thing => !thing.Definition.ForceIntoTakeHomeList));
        return offer._entries;
    }

    /// <summary>Those things of the board that are offered whatever chance draws.</summary>
    public static IEnumerable<Entry> GetForced(List<DrawnObject> things) =>
        things.AsEnumerable().Reverse().Where(static thing => thing.Definition.ForceIntoTakeHomeList)
            .Select(static thing => EntryOf(thing, isFree: thing.Definition.TakeHomeCost == 0));

    private static Entry EntryOf(DrawnObject thing, bool isFree) => new(thing.Definition, isFree, Count: 1, thing);

    private void Add(MatchObjectDefinition? kind, bool isFree, int count = 1)
    {
        if (kind is not null)
            _entries.Add(new Entry(kind, isFree, count));
    }

    private MatchObjectDefinition? DrawEgg() => Globals.Chance(Globals.k_rareEggChance) ? _level.RareRewardEgg : _level.FreeRewardEgg;

    private void AddVictoryChest()
    {
        if (!VictoryChestManager.FeatureIsActive() || !_level.HasTimedChests)
            return;

        var tier = VictoryChestManager.GetCurrentTierIndex();
        var chests = Globals.Chance(Globals.k_rareEggChance) ? _level.TimedChests_BigSize! : _level.TimedChests_BasicSize!;
        Add(MatchObjectDefinition.Definitions[chests[tier]], isFree: false);
    }

    private void AddEgg()
    {
        var isFree = Globals.Chance(Globals.k_pickAndChoose_BasicEggIsFreeChance_VictoryChest) && _mostFree != 0;
        if (!isFree && !Globals.Chance(Globals.k_pickAndChoose_ChanceOfBasicEggIfNotFree))
            return;

        Add(DrawEgg() ?? _level.FreeRewardEgg, isFree);
        (_picks, _frees) = (1, isFree ? 1 : 0);
    }

    private void AddEggChest()
    {
        if (!Globals.Chance(LevelData.k_chanceOfFreeEggChest) || DrawEgg() is not { } egg
            || DrawnObject.GetCampDragonPower() < egg.LEVEL_EGG_Proxy_MinDragonPower)
            return;

        var isVault = Globals.Chance(LevelData.k_chanceOfFreeEggVaultInsteadOfChest);
        var name = egg.PrefabName;
        Add(isVault ? EggNestChestMap.TryGetVaultDefinition(name) : EggNestChestMap.TryGetChestDefinition(name), isFree: true);
    }

    private void AddCoins()
    {
        if (_frees < _mostFree && _picks < _allowed && _level.FreeCoin1 is { } coin)
            AddCounted(coin, _level.FreeCoin_CountRange?.Random() ?? 1);
    }

    private void AddCounted(MatchObjectDefinition kind, int count)
    {
        Add(kind, isFree: true, count);
        _frees++;
        _picks++;
    }

    /// <summary>They take their places before the free rewards do, but stand behind them.</summary>
    private List<MatchObjectDefinition> ChooseNests()
    {
        var nests = new List<MatchObjectDefinition>();
        Consider(_level.ExaltedReward_Nest, Globals.k_pickAndChoose_ExaltedNestChance);
        Consider(_level.EliteReward_Nest, Globals.k_pickAndChoose_EliteNestChance);
        return nests;

        void Consider(MatchObjectDefinition? nest, float chance)
        {
            if (_picks >= _allowed || nest is null || !Globals.Chance(chance))
                return;

            nests.Add(nest);
            _picks++;
        }
    }

    private void AddFreeRewards()
    {
        var isTwo = Globals.RandomInt(1, 2) == 2;
        AddFreeReward(_level.FreeReward_Chance1);
        if (isTwo)
            AddFreeReward(_level.FreeReward_Chance2);
    }

    /// <summary>One place always stays for something from the board.</summary>
    private void AddFreeReward(MatchObjectDefinition? kind)
    {
        if (kind is null || _frees >= _mostFree || _picks >= _allowed - 1)
            return;

        var count = LevelData.k_countRangePerNormalFreeItem?.Random() ?? 1;
        AddCounted(kind, count >= 3 && Globals.CoinFlip() ? 2 : count);
    }

    /// <summary>Of the dragons that find no place, one is offered all the same.</summary>
    private void AddFromBoard(List<DrawnObject> things)
    {
        if (_picks >= _allowed)
            return;

        var dragons = new List<DrawnObject>();
        while (things.Count > _allowed - _picks)
            if (Globals.RemoveRandomElement(things) is { IsAMonster: true } dragon)
                dragons.Add(dragon);
        if (dragons.Count > 0)
            things.Insert(0, Globals.RandomElement(dragons)!);
        _entries.AddRange(things.Select(static thing => EntryOf(thing, isFree: false)));
    }

    /// <summary>So many of a kind, or that very thing from the board.</summary>
    public sealed record Entry(MatchObjectDefinition Kind, bool IsFree, int Count, DrawnObject? Thing = null)
    {
        public bool IsHamper => Kind.TimedUnlockSeconds >= 0;

        /// <summary>One for each thing that the entry gives.</summary>
        public List<SaveData_DrawnObject> MakeRecords()
        {
            if (Thing.OrNone() is { } thing)
            {
                SaveLoad.ProcessRewardObjectForSave(thing);
                return [thing.GetSaveDataObject()];
            }

            var records = new List<SaveData_DrawnObject>();
            while (records.Count < Count && SaveLoad.MakeUncounted(Kind) is { } record)
            {
                record.m_onTapCostPaid = true;
                records.Add(record);
            }

            return records;
        }
    }
}
