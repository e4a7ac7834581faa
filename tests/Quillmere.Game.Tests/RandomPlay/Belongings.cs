/*
 * Turns the state of a game at rest into a table of named counts, so that two states can be
 * compared line by line. The constructor gathers from the live board, the saves of other levels,
 * the owned dragons, the rewards that wait for the camp, the progress and the preferences. Things
 * go through the overloads of Add, which call each other for loot and carried objects; JSON goes
 * through Count. Both end in the Add that takes a text, which alone writes to _counts. Building
 * one isn't a mere reading: it updates the missed days and saves the game.
 */
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Market.Receipts;
using Quillmere.Progress;
using Quillmere.Saves;

namespace Quillmere.Tests.RandomPlay;

/// <summary>
/// All that the player would miss, wherever it lies: on a board, in an orb or a chest, in a dragon's claws, in another level's save or
/// on its way home. Read from a game at rest.
/// </summary>
internal sealed class Belongings
{
    /// <summary>What comes and goes by itself: sights, a visitor, and what the wind carries.</summary>
    private static readonly HashSet<string> _notOwned = ["Camp_Picnic", "Camp_Plinth", "Camp_Portal", "PaperPlane", "Rivu_Ship"];

    /// <summary>Values that tell of a run of the game, or when something was; the things are counted for themselves.</summary>
    private static readonly Regex _ofNoValue = new("time(?!d|boost)|date|guid|counter|session|notification|database_|userservice|sttg/"
        + "|deviceunique|crm_|networkuser|_username|referral|_sended|lastsuccess|cloudsave|packcou|rating|indexlevel|indexeslast|flagstar"
        + "|isbisy|islogined|wanted/|chestrate|smarttimed|pack_bundle|seen|entered|savedinlevel|victorychests|dailyquestdata/[^cn]"
        + "|shoplimiteditems/m_prefabid", // written down when the shop shows it; how many were bought does count
        RegexOptions.IgnoreCase);

    /// <summary>Each run makes new ones.</summary>
    private static readonly Regex _id = new("[0-9a-f]{32}");

    /// <summary>
    /// Without IncludeFields the serializer writes public properties only, and whatever the save
    /// data holds in public fields would be missing from the count.
    /// </summary>
    private static readonly JsonSerializerOptions _whole = new() { IncludeFields = true };

    /// <summary>
    /// From a description such as "thing Stone_5_Root" to its total. Zeros aren't entered, as
    /// Compare reads a missing key as 0.
    /// </summary>
    private readonly SortedDictionary<string, int> _counts = new(StringComparer.Ordinal);

    public Belongings()
    {
        DailyPass.Instance?.UpdateMissedDays(); // as the next start does
        CountCurrencies();
        CountThings();
        CountDragonsElsewhere();
        CountWhatWaitsForTheCamp();
        CountMerits();
        Count("player", JsonSerializer.SerializeToNode(SaveData_PlayerData.GetSaveDataObject(), _whole));
        Count("egg bank", JsonSerializer.SerializeToNode(SaveData_EggBank.GetSaveDataObject(), _whole));
        // The preferences are read from the disk in the next line, so what is still only in memory
        // must be written first.
        HWSaveLoad.SaveNow();
        Count("preferences", JsonNode.Parse(File.ReadAllBytes(Path.Combine(DataFolder.Path, Preferences.FileName))));
    }

    /// <summary>What is more or less in the other, one a line.</summary>
    public List<string> Compare(Belongings other) =>
    [
        .. from what in _counts.Keys.Union(other._counts.Keys).Order(StringComparer.Ordinal)
           let before = _counts.GetValueOrDefault(what)
           let after = other._counts.GetValueOrDefault(what)
           where before != after
           select $"{what}: {before} -> {after}",
    ];

    private void CountCurrencies()
    {
        // A balance of 0 makes no entry, so falling from 3 to 0 still reads "3 -> 0".
        foreach (var currency in (CurrencyID[])[CurrencyID.Emblems, CurrencyID.Stone, CurrencyID.Premium, CurrencyID.Energy])
            Add($"currency {currency}", Currencies.CurrencyAmounts[currency]);
    }

    private void CountThings()
    {
        // The open level is read from its live board, and is null on the map, where all levels
        // come from their saves.
        var current = Game.InLevelOrHome ? Game.Instance!.CurrentLevel : null;
        if (current is not null)
        {
            DrawnObject.GetAllDrawnObjects().ForEach(Add);
            AddDeadLand(current.ID, Board.Instance.GetSaveDataObject());
            foreach (var goal in current.Data.AllStarGoals.Where(static goal => goal.Complete))
                Add($"goal {goal.LocalID} of {current.ID}");
        }

        // The open level is left out because its things were just counted from the board; its file
        // would count them a second time. Levels without a file, or whose file gives no data, add
        // nothing.
        foreach (var levelID in LevelDataManager.LevelData.Keys)
            if (levelID != current?.ID && HWSaveLoad.localManager!.HasBinaryFile(levelID)
                && HWSaveLoad.LoadLevelData(levelID) is { } save)
            {
                save.m_drawnObjectsData!.ForEach(Add);
                AddDeadLand(levelID, save.m_boardData!);
                foreach (var goal in save.m_goals!.Where(static goal => goal.m_completed))
                    Add($"goal {goal.m_localID} of {levelID}");
            }
    }

    /// <summary>By the light that it still needs: which land a spark falls on is left to chance.</summary>
    private void AddDeadLand(string levelID, SaveData_Board board) =>
        Add($"healing to do in {levelID}", board.m_cellsData.Sum(static cell => cell.m_deathSaveData?.m_HP_Target ?? 0));

    private void CountDragonsElsewhere()
    {
        // A dragon whose guid is in GuidMap is passed over; only the others are counted from the
        // list of owned ones, by the same rules as things in a save.
        foreach (var dragon in OwnedMonsterManager.GetSaveData()!.OwnedMonsters.Values)
            if (!DrawnObject.GuidMap.ContainsKey(dragon.m_guid))
                Add(dragon);
    }

    private void CountWhatWaitsForTheCamp()
    {
        foreach (var reward in HWSaveLoad.LoadBringHomeData()?.m_drawnObjectsData ?? [])
            Add(reward);
        foreach (var chest in VictoryChestManager.chestsInventory.Where(static chest => chest.IsNotEmpty))
            Add($"hamper {chest.m_chestPrefabName}");
    }

    private void CountMerits()
    {
        // The state is part of the key, so a kind whose state changes gives two lines: the old one
        // goes 1 -> 0 and the new one 0 -> 1.
        foreach (var kind in MatchObjectDefinition.Definitions.Values.Where(static kind => kind.IsKnown))
            Add($"discovery {kind.PrefabName} {kind.m_discoveryState}");
        foreach (var level in LevelDataManager.LevelData.Values)
        {
            Add($"wins in {level.LevelID}", level.TimesWon);
            Add($"stars in {level.LevelID}", level.MaxStarsAchieved);
            Add($"rewards for wins in {level.LevelID}", level.NumProgressRewardsCollected);
        }
    }

    /// <summary>Every single value below it. Each run has payments of its own, so only their number counts.</summary>
    private void Count(string path, JsonNode? node)
    {
        // Objects lengthen the path but arrays don't, so the order in a list is of no account: [3,
        // 3] under "player/a" becomes "player/a = 3" with a count of 2. Empty texts, zeros and
        // nulls count as absent. The pattern sees the whole path, so a match in a parent's name
        // drops all that lies below it.
        switch (node)
        {
            case JsonObject parts:
                foreach (var (name, part) in parts)
                    Count($"{path}/{(name.StartsWith(HandoutNotes.KeyPrefix, StringComparison.Ordinal) ? "payment" : _id.Replace(name, "id"))}", part);
                break;
            case JsonArray all:
                foreach (var one in all)
                    Count(path, one);
                break;
            case not null when $"{node}" is not ("" or "0") && !_ofNoValue.IsMatch(path):
                Add($"{path} = {node}");
                break;
        }
    }

    private void Add(DrawnObject thing)
    {
        if (thing.Definition is not { Saves: true } || thing.IsAnEnemy || thing.IsIcon || thing.SceneObject.Has<EnemySpawnNexus>())
            return;

        // An orb is only a wrapping: it isn't counted itself, but its loot is, below.
        if (!thing.SceneObject.Has<LootOrb>())
        {
            Add($"thing {thing.Definition.PrefabName}");
            Add($"taps left on {thing.Definition.PrefabName}", thing.m_tapsLeft);
            Add($"harvests left of {thing.Definition.PrefabName}", thing.m_harvestChargesLeft);
        }

        if (thing.HasCustomLoot)
            Add(thing.m_customLootBundle!.GetSaveDataObject());
    }

    /// <summary>
    /// Must give the same keys as the overload for live things. Otherwise a thing would seem to
    /// change when its level is left and it is read from a save instead.
    /// </summary>
    private void Add(SaveData_DrawnObject saved)
    {
        if (saved.m_exists_enemyNexus || saved.Definition is EnemyDefinition)
            return;

        if (!PrefabDB.kPrefabNames_LootOrbs.Contains(saved.m_prefabName))
        {
            Add($"thing {saved.m_prefabName}");
            Add($"taps left on {saved.m_prefabName}", saved.m_exists_tapsLeft ? saved.m_tapsLeft : 0);
            Add($"harvests left of {saved.m_prefabName}", saved.m_exists_harvestCharges ? saved.m_harvestChargesLeft : 0);
        }

        if (saved is { m_exists_customLootBundle: true, m_customLootData: { } loot })
            Add(loot);
        // What a dragon carries is saved inside the dragon and not as a thing of its own, so it is
        // followed from here.
        if (saved.m_monsterData is { m_exists_carryObject: true, m_carryObject: { } carried })
            Add(carried);
    }

    /// <summary>
    /// Loot known by name alone counts as one thing each; loot saved as an instance takes the full
    /// way and may hold loot again.
    /// </summary>
    private void Add(SaveData_LootBundle loot)
    {
        foreach (var name in loot.m_lootPrefabNames ?? [])
            Add($"thing {name}");
        foreach (var saved in loot.m_instanceLoot ?? [])
            Add(saved);
    }

    private void Add(string what, int count = 1)
    {
        // The last word of the description is held against _notOwned, so "thing PaperPlane" and
        // "taps left on PaperPlane" are both dropped. Equal descriptions add up.
        if (count != 0 && !_notOwned.Contains(what.Split(' ')[^1]))
            _counts[what] = _counts.GetValueOrDefault(what) + count;
    }
}
