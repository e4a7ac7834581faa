/*
 * Plays the camp by itself for a stretch of stage time. In each round of Play, Attend deals with a
 * paused game, or else the first decision in a fixed order that finds something to do acts; then
 * OrderWork may send one dragon to a job. The decisions, such as TakeStars, Merge and Shop, only
 * choose. The protected virtual methods carry the choice out and answer whether that was done, so
 * a subclass can act in another way on the same choices. Board, goals and purse are read afresh
 * each time, so a level must be loaded before Play is called.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Progress;

namespace Quillmere.Tests;

/// <summary>
/// Somebody who looks after the camp and never spends a gem. Merging takes no dragging here: like things are simply gathered,
/// sleepers only from the edge of the green. All else goes through what a tap or a button calls.
/// <see cref="HandyCamper"/> does the same by touch.
/// </summary>
internal class Camper(ScreenStage stage)
{
    /// <summary>
    /// Fewer free cells than this make MakeRoom sell, and stop Shop once there is a dragon house.
    /// Merge is already in a hurry below twice as many.
    /// </summary>
    private const int Crowded = 8;
    private const int DragonsWanted = 8;

    /// <summary>
    /// The fixed seed makes a run repeatable: the same game state leads to the same choices.
    /// </summary>
    private readonly Random _whim = new(1);

    /// <summary>Kinds that are kept for merging: neither tapped nor sold.</summary>
    public Predicate<MatchObjectDefinition> SavesUp { get; init; } = static _ => false;

    protected ScreenStage Stage => stage;

    /// <summary>What the last merge would have taken a hand: all but one of the things are dragged.</summary>
    protected int DragsOfLastMerge { get; private set; }

    private static Board Board => Board.Instance;

    private static InLevel_UIEventHandler Hud => InLevel_UIEventHandler.Instance;

    /// <summary>
    /// Counts the whole board at each read, so the number is right even after a move within the
    /// same round.
    /// </summary>
    protected static int FreeCells => Board.AllCells.Count(static cell => cell.EmptyAndAlive);

    private static List<Goal> OpenGoals => DrawnObject.CurrentLevel!.Data.ActiveStarGoals.FindAll(static goal => !goal.Complete);

    /// <summary>
    /// A thing without a cell passes too, since only a dead anchor cell rules it out. Dragons
    /// inside a home are left out.
    /// </summary>
    protected static IEnumerable<DrawnObject> Awake => DrawnObject.GetAllDrawnObjects().Where(static thing =>
        thing.Idle() && thing.m_metaCell?.Anchor is not { Dead: true } && thing is not Monster { InAHome: true });

    private IEnumerable<DrawnObject> Spare => Awake.Where(thing => !SavesUp(thing.Definition));

    /// <summary>Returns how many things there were to do.</summary>
    public int Play(float seconds, float secondsPerMove)
    {
        var moves = 0;
        for (var end = stage.Clock.Time + seconds; stage.Clock.Time < end; stage.Run(secondsPerMove))
        {
            // The chain stops at the first decision that acts, so its order is the order of
            // importance, and selling comes last. A round in which Attend answers true does
            // nothing else here and isn't counted.
            if (!Attend()
                && (TakeStars() || LiftFog() || TendHampers() || HelpRivu() || Collect() || Shop() || Merge() || Open() || MakeRoom()))
                moves++;
            // Asked in each round, whatever happened above, so one round can add two moves.
            if (OrderWork())
                moves++;
        }

        return moves;
    }

    /// <summary>
    /// True means only that there was a target. Whether the action had any effect isn't known.
    /// </summary>
    protected static bool Do<T>(T? target, Action<T> action)
    {
        if (target is not null)
            action(target);
        return target is not null;
    }

    // How things are done. Each answers whether it was.
    protected virtual bool Attend()
    {
        if (!Game.IsSimulationPaused)
            return false;

        stage.Strike(Engine.Inputs.Key.Escape);
        return true;
    }

    protected virtual bool Tap(DrawnObject thing) => Do(thing, static thing => thing.ConfirmedTap());

    protected virtual bool Lift(Component_FogArea fog) => Do(fog, static fog => fog.Tapped());

    protected virtual bool Sell(DrawnObject thing) => Do(thing, static thing => thing.TrySell(disableConfirm: true, ignoreSellable: false));

    protected virtual bool Send(Monster dragon, DrawnObject job) =>
        Do(job, job => dragon.DroppedOnPotentialActionObject(job, showFeedbackTextIfAvailable: false));

    protected virtual bool TakeStar(int slot)
    {
        Hud.ShowGoalInfoPanel(slot);
        Hud.OnNextQuestClick();
        return true;
    }

    /// <summary>
    /// The button is a path within the dialog, such as "Slot1/ButtonCollect".
    /// </summary>
    protected virtual bool TendHamper(string button)
    {
        stage.Open("ModalDialog_VictoryChestRoom");
        stage.Tap(button);
        return true;
    }

    protected virtual bool SeeRivu()
    {
        if (Collecting.Quests.IsCompleted)
            Collecting.Quests.CompleteQuest();
        else
            Collecting.Quests.CollectAvailableItemsFromCamp();
        return true;
    }

    protected virtual bool Gather(List<DrawnObject> group)
    {
        // The first of the group leads and must be awake; the others join only if they can be
        // claimed. At least two partners are needed. If the match doesn't start, the claims are
        // given up again, or the partners would stay bound to a leader that isn't merging.
        var leader = group[0];
        leader.m_matchPartners = group[1..].FindAll(partner => partner.TryClaimForMatch(leader));
        DragsOfLastMerge = leader.m_matchPartners.Count;
        if (DragsOfLastMerge >= 2 && leader.TryActivateMatch())
            return true;
        leader.ClearMatchPartners();
        return false;
    }

    protected virtual bool Buy(CatalogueWare ware, int tab)
    {
        Hud.ShowUberShop();
        Hud.UberShop.OnTabClicked(tab);
        // One step passes between choosing the tab and looking for the card.
        stage.Step();
        CardOf(ware).Event_Pressed();
        Hud.UberShop.CloseShopClicked();
        return true;
    }

    /// <summary>
    /// Looks through hidden cards as well, and throws unless exactly one card shows this ware.
    /// </summary>
    protected static CatalogueCard CardOf(CatalogueWare ware) =>
        Hud.UberShop.SceneObject.GetAllBelow<CatalogueCard>(includeInactive: true).Single(card => card.Row == ware);

    private static bool IsWanted(MatchObjectDefinition kind) => OpenGoals.Exists(goal => goal.PrefabName == kind.PrefabName);

    protected bool TakeStars()
    {
        var camp = DrawnObject.CurrentLevel!.Data;
        // A finished goal is taken only while its chain has more to do. FindIndex gives -1 when
        // there is none.
        var slot = camp.ActiveStarGoals.FindIndex(goal => goal.Complete && camp.HasUncompletedGoals(goal.ChainID));
        return slot >= 0 && TakeStar(slot);
    }

    /// <summary>
    /// Looks in about one round of twenty, and passes over premium fog.
    /// </summary>
    private bool LiftFog() => _whim.Next(20) == 0
        && Board.m_fogMap.FogAreas.Values.FirstOrDefault(static area =>
            area.IsAlive() && area.m_fogGoal is { Complete: true } && !area.IsAnyPremiumType()) is { } fog && Lift(fog);

    /// <summary>Fetches the one that is open, and starts on the next.</summary>
    private bool TendHampers()
    {
        var states = Array.ConvertAll(VictoryChestManager.chestsInventory, static chest => chest.GetState());
        // A ready hamper is opened only with more than three cells free for what comes out.
        // Otherwise the first locked one is started, if that is allowed just now; IndexOf gives -1
        // when none is locked. Slots are counted from 1 in the dialog, so index 0 becomes "Slot1".
        var (slot, button) = states.Contains(VictoryChestState.Ready) && FreeCells > 3
            ? (Array.IndexOf(states, VictoryChestState.Ready), "ButtonCollect")
            : (VictoryChestManager.CanStartUnlocking() ? Array.IndexOf(states, VictoryChestState.Locked) : -1, "ButtonStartUnlocking");
        return slot >= 0 && TendHamper($"Slot{slot + 1}/{button}");
    }

    private bool HelpRivu() =>
        (Collecting.Quests.IsCompleted || Collecting.Quests.GetCountOfRequestedItemAvailableInCamp() > 0) && SeeRivu();

    /// <summary>All but the bricks that a goal wants merged.</summary>
    private bool Collect() =>
        Spare.FirstOrDefault(static thing =>
            thing.SceneObject.Has<Component_PremiumCurrency>() || thing.SceneObject.Has<Component_Energy>() && Currencies.Energy < 7
            || thing.HasCategory(CategoryID.Coins) && !Currencies.IsFull(CurrencyID.Emblems)
            || thing.HasCategory(CategoryID.StoneBricks) && !Currencies.IsFull(CurrencyID.Stone)
                && !OpenGoals.Exists(static goal =>
                    goal.PrefabName == "Stone_3_Root" && DrawnObject.CategoryObjects[CategoryID.MonsterHouse]?.Count > 0))
        is { } prize && Tap(prize);

    /// <summary>Chests, orbs, nests, wishes, paper planes, trees, and grass that has grown enough.</summary>
    protected bool Open()
    {
        // Tapping these creates things, so more than three cells must be free. Whatever asks for
        // payment is passed over, and so is grass below level 3. One of the rest is picked at
        // random.
        var things = Spare.Where(static thing => thing is { Definition.TapBehavior.CreateOnTap: not null, HasTapsAvailable: true }
            && !thing.OnTapRequiresPayment && !(thing.HasCategory(CategoryID.Grass) && thing.Definition.ItemLevel < 3)).ToList();
        return FreeCells > 3 && things.Count > 0 && Tap(things[_whim.Next(things.Count)]);
    }

    /// <summary>
    /// Things whose taps must be paid for rank as 0 and tend to go first, then whatever sells for
    /// least. Eggs are kept, and so is what would ask for confirmation, unless its taps cost
    /// something.
    /// </summary>
    protected bool MakeRoom() => FreeCells < Crowded
        && Spare.Where(static thing =>
            thing.m_metaCell is not null && thing.Definition.GetIsSellable(isEvent: false) && !thing.Definition.IsEgg
                && (!thing.Definition.ConfirmSell || thing.OnTapRequiresPayment))
            .MinBy(static thing => thing.OnTapRequiresPayment ? 0 : thing.SellValue) is { } least && Sell(least);

    /// <summary>Five where there are five; three once there is a reason not to wait.</summary>
    protected bool Merge()
    {
        // Sleepers count only at the edge: one of the four cells beside their anchor must be
        // awake. Testing for the anchor lists a thing that covers several cells once. A lookup
        // gives an empty sequence for a kind it doesn't hold, so no check is needed further down.
        var sleepers = Board.DeadCells.Where(static cell =>
            cell.Occupied && cell.Occupant.Idle() && cell.Occupant.m_metaCell!.Anchor == cell
            && new[] { cell.m_left, cell.m_up, cell.m_right, cell.m_down }.Any(static next => next is { Dead: false }))
            .ToLookup(static cell => cell.Occupant!.Definition, static cell => cell.Occupant!);
        // The kinds come in random order, so that one kind isn't favoured each time.
        foreach (var like in Awake.Where(static thing => thing.Definition.Matchable).GroupBy(static thing => thing.Definition)
            .OrderBy(_ => _whim.Next()))
        {
            // An awake thing comes first because Gather makes it the leader. Up to two sleepers
            // follow, ahead of the other awake ones, so that they are still in the group when it
            // is cut to three or five.
            List<DrawnObject> group = [like.First(), .. sleepers[like.Key].Take(2), .. like.Skip(1)];
            // Reasons not to wait for five: fewer than 16 free cells, a sleeper in the group, or a
            // chance of one in twelve. Four awake things with 30 cells free are thus mostly left
            // to wait, but with 10 free three of them merge.
            var isInAHurry = FreeCells < 2 * Crowded || group.Count > like.Count() || _whim.Next(12) == 0;
            if (group.Count < (isInAHurry ? 3 : 5) || like.Key is MonsterDefinition && !MayMerge(like.Key))
                continue;

            // Seven things give a merge of five, four a merge of three. When it fails, the next
            // kind is tried.
            if (Gather(group[..(group.Count >= 5 ? 5 : 3)]))
                return true;
        }

        return false;

        // Dragons merge only when there are more than ten, so that enough remain to work, or when
        // an open goal asks for the very kind that comes of it.
        static bool MayMerge(MatchObjectDefinition dragon) => Monster.NumMonsters > DragonsWanted + 2
            || MatchObjectDefinition.Definitions[dragon.MatchRecipe!.m_defaultOutput.GetOutputName()] is { } next && IsWanted(next);
    }

    /// <summary>Saves up for what is needed most: the monument, what a goal asks for, then houses and eggs.</summary>
    private bool Shop()
    {
        var wares = Component_View_BuildMenu.MenuItemDefinitions.Concat<CatalogueWare>(
            Component_View_ShopMenu.MenuItemDefinitionsPerTag["camp"])
            .Where(static ware => !ware.Locked && ware.CurrencyType != CurrencyID.Premium && ware.RequireDiscoveryOf is null).ToList();
        // Whatever is ready to unlock goes first. Otherwise each currency puts forward only its
        // most needed ware, and the first of these that can be paid for is bought. If the most
        // needed one is still too dear, nothing lesser is bought in that currency, which is how it
        // saves up.
        var wish = wares.Find(static ware => ware.ReadyToUnlock)
            ?? wares.Where(static ware => Need(ware) > 0).GroupBy(static ware => ware.CurrencyType, static (_, like) => like.MaxBy(Need)!)
                .FirstOrDefault(static ware => Currencies.CanAfford(ware.CurrencyType, ware.GetCurrentCost()));
        // Goes on in one round of three. A crowded camp doesn't shop, unless it has no dragon
        // house yet.
        if (wish is null || FreeCells < Crowded && DrawnObject.CategoryObjects[CategoryID.MonsterHouse]?.Count > 0 || _whim.Next(3) > 0)
            return false;

        // The egg case must stand before the general shop case, which would match eggs as well.
        return Buy(wish, wish switch
        {
            ShopMenu_ItemDefinition { ShowInShopMenu_Eggs: true } => Component_View_UberShop.EggTab,
            ShopMenu_ItemDefinition => Component_View_UberShop.ChestTab,
            _ => Component_View_UberShop.BuildTab,
        });
    }

    /// <summary>
    /// Ranks a ware from 9, most urgent, to 0, not wanted. Any ware of the chain a goal asks for
    /// counts as asked for, not just the exact piece.
    /// </summary>
    private static int Need(CatalogueWare ware)
    {
        var kind = ware.ObjectDef;
        var isAskedFor =
            OpenGoals.Exists(goal => MatchObjectDefinition.Definitions[goal.PrefabName]?.ChainObj is { } chain && chain == kind.ChainObj);
        var purse = Currencies.GetCurrencyAmount(ware.CurrencyType);
        // Rich means that the price and one and a half times the purse exceed the cap. With a cap
        // of 100 and a price of 20, a purse of 60 is rich (20 + 90 = 110), and one of 40 is not
        // (20 + 60 = 80).
        var isRich = ware.GetCurrentCost() + purse * 3 / 2 > Currencies.CurrencyCaps[ware.CurrencyType];
        // The first arm that fits decides, so order matters. With more than one building site
        // open, no further building is wanted, even for a goal; a second monument is worth 0 even
        // if asked for.
        return kind.PrefabName switch
        {
            _ when ware is BuildMenu_ItemDefinition && DrawnObject.Buildables.Count > 1 => 0,
            "Monument_1" => DrawnObject.CategoryObjects[CategoryID.MonsterIdol]?.Count > 0 ? 0 : 9,
            "MonsterHouse_1" =>
                isAskedFor ? 8 : isRich || DrawnObject.CategoryObjects[CategoryID.MonsterHouse] is not { Count: > 0 } ? 4 : 0,
            "LivingStone_1" => DrawnObject.CategoryObjects[CategoryID.LivingStones] is not { Count: > 0 } && Currencies.Stone < 60 ? 7 : 0,
            _ when isAskedFor => 6,
            "Dovecote_1" or "GoldStorage_1" or "StoneStorage_1" => isRich ? 3 : 0,
            _ => kind.IsEgg && isRich ? 1 : 0,
        };
    }

    /// <summary>Left alone, dragons pick flowers; stones, carpets and the monument have to be asked for.</summary>
    private bool OrderWork()
    {
        // Needs a dragon that is idle or wandering and has strength left to work. Nothing is
        // ordered while the game is paused or the harvester cap is hit.
        if (Game.IsSimulationPaused || Monster.HarvesterCapHit || Monster.ActiveMonsters.Find(static dragon =>
                dragon is { MonsterState: MonsterStateID.Idle or MonsterStateID.Wander, m_workCapacityLeft: > 0 }
                    && dragon.Idle()) is not { } idler)
            return false;

        // Harvests need more than three free cells; building and other work don't.
        var jobs = Awake.Where(static thing => thing.Build_IsAvailable() || thing.WorkOnIsAvailable()
            || thing.Harvest_IsAvailable(AutonomyLevelID.UserDirected) && FreeCells > 3).ToList();
        // The random part stays below 1 and each 30 units of distance cost 1. A building site 60
        // away scores at least 7, while other jobs stay below 1.5. Flowers start half a point
        // behind, as dragons pick them unasked. With no jobs MaxBy gives null, and nothing is
        // sent.
        return jobs.MaxBy(job =>
            (job.Constructible is not null ? 9 : job.HasCategory(CategoryID.LifeFlowers) ? 0 : 0.5) + _whim.NextDouble()
            - Vector2.Distance(job.Position2D, idler.Position2D) / 30) is { } best && Send(idler, best);
    }
}
