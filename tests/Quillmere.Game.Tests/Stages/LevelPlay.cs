using System.Linq;
using Quillmere.Boards;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Tests.Levels;

/// <summary>
/// The whole game in one of its levels, and a player with one finger who follows a plan:
/// <code>
/// make p              merges three of the kind below, and makes those first if there are too few
/// make p with d1 e1   lets the sleepers there join; columns are letters, rows count from the top
/// have D              makes one, unless a chain reaction has done so
/// five p              merges five
/// merge y             merges three of these, whatever comes of it
/// tap x, set b        taps one; puts one where its shadow waits
/// drop s e4           puts one exactly there
/// send                drops dragons on seals and flowers, for the last star
/// wait S              until none is left; meanwhile the player does whatever can be done, except with lights
/// watch 3, watch      waits with idle hands until one is awake; until no land is grey
/// rest                does nothing for five minutes
/// lift, read          taps the fog as soon as it is afraid; reads the letter
/// ring                carries echo bells to the black ink and taps them, until no light sleeps on it
/// relay               taps each echo bell as it wakes, until there is a star for it or they are silent
/// ditto               puts the light beside two ditto marks, or four with "ditto 4"
/// fuse 2 3 4          lays pairs around a free cell and drops the third of the first kind there, so that each merge sets off the next
/// green, stars 2      the same until no land is grey; until so many stars are earned, or else all
/// </code>
/// </summary>
internal sealed partial class LevelPlay : ScreenStage
{
    private const float LongestGame = 30 * 60;
    private const float LongRest = 5 * 60;

    private static readonly Dictionary<string, string> _names = new()
    {
        ["s"] = "Dreamflower_1",
        ["p"] = "Dreamflower_2",
        ["b"] = "Dreamflower_3",
        ["w"] = "Dreamflower_4",
        ["W"] = "Dreamflower_5",
        ["1"] = "Beacon_1",
        ["2"] = "Beacon_2",
        ["3"] = "Beacon_3",
        ["4"] = "Beacon_4",
        ["5"] = "Beacon_5",
        ["6"] = "Beacon_6",
        ["7"] = "Beacon_7",
        ["e"] = "Dragon_Crimson_0",
        ["d"] = "Dragon_Crimson_1_Root",
        ["D"] = "Dragon_Crimson_2_Root",
        ["x"] = "Treasure_Chest",
        ["!"] = "EchoBell",
        ["q"] = "Cocoon",
        ["S"] = "WaxSeal",
        ["V"] = "RivedirCave_2",
        ["y"] = "Whistle",
        ["="] = "Ditto",
        ["r"] = "Draft_1",
        ["Q"] = "Draft_2",
        ["T"] = "Letter",
    };

    private float _rested;

    public LevelPlay(string levelID, int seed, bool readsTips = true)
        : base(place: null, seed: seed)
    {
        RepeatExactly(); // a save draws dice, too, and would draw them when the disk is done with the last one
        Launch.FirstLevel = levelID;
        Begin();
        if (readsTips)
            AddObject("Reader").Add<TipReader>();
        Run(seconds: 2);
    }

    /// <summary>A new player, who has yet to <see cref="ScreenStage.Begin"/>.</summary>
    public LevelPlay(string language)
        : base(place: null, language) => AddObject("Reader").Add<TipReader>();

    /// <summary>The same, but one who leaves tips to <see cref="ClearTheWay"/>.</summary>
    public LevelPlay(int seed)
        : base(place: null, seed: seed) { }

    /// <summary>Seconds that the player takes to see what a move has done; people need about five.</summary>
    public float Glance { get; init; } = 1;

    /// <summary>False for whoever taps each echo bell where it stands.</summary>
    public bool CarriesBells { get; init; } = true;

    public static Level Level => Game.Instance!.CurrentLevel!;

    public static bool HasWon => Level.LevelComplete;

    public static int Stars => Level.Data.ActiveStarGoals.Count(static goal => goal.Complete);

    /// <summary>What stands where, and which land is dead.</summary>
    public static string Map => string.Join('\n', Enumerable.Range(0, Board.Instance.m_heightInCells).Reverse().Select(static y =>
        string.Concat(Enumerable.Range(0, Board.Instance.m_widthInCells).Select(x => Describe(Board.Instance.GetCell(x, y))
            .PadRight(18)))));

    /// <summary>Follows the plan until the level is won.</summary>
    public void Play(string plan)
    {
        foreach (var step in plan.Split(',', StringSplitOptions.TrimEntries))
        {
            if (HasWon)
                return;

            if (HasAllAfterRest)
                break;

            Take(step);
            Run(Glance);
        }

        if (HasAllAfterRest)
            BuildTheLamp();
        for (var left = 10; left > 0 && !HasWon; left--) // a chain reaction may still be on its way
            Run(Glance);
    }

    private void BuildTheLamp() => Repeat("build the lamp", static () => false,
        () => FindMove(IsLight) is { } move && Drag(move.Piece, move.To) || DoAnything(withLights: true));

    /// <summary>Does whatever can be done, without any plan.</summary>
    public void PlayBlindly() => Repeat("play blindly", static () => false, () => DoAnything(withLights: true));

    /// <summary>By the habits that win every level: merge in fives, wake everything, and then build the lamp.</summary>
    public void PlayByHabit()
    {
        const float LongestPause = 100;
        var idle = 0f;
        Repeat("play by habit", static () => false, () =>
        {
            var withLights = !Board.Instance.HasDeadCells || idle > LongestPause || Level.PlayTime > Level.Data.TimeTarget_Good;
            var hasMoved = TryMergeFive(withLights) || DoAnything(withLights);
            idle = hasMoved && idle <= LongestPause ? 0 : idle + Glance; // whoever has begun with the lights goes on
            return hasMoved;
        });
    }

    /// <summary>One move of such a game, and the glance after it.</summary>
    public void MoveBlindly()
    {
        DoAnything(withLights: true);
        Run(Glance);
    }

    /// <summary>Then anything may win: what is left of the plan may no longer fit the island.</summary>
    private bool HasAllAfterRest => _rested > 0 && Stars == 3;

    private static bool WantsTaps =>
        Level.Data.ActiveStarGoals.Exists(static goal => goal is { GoalType: GameActionTypeID.Activate, Complete: false });

    private static MatchObjectDefinition Kind(string letter) => MatchObjectDefinition.Definitions[_names[letter]]!;

    private static string Describe(Cell? cell) => cell is null ? "~" : (cell.Dead ? "dead " : "")
        + (cell.Occupant is { } thing ? thing.Definition.PrefabName + (thing.State == MatchStateID.Idle ? "" : $" {thing.State}") : ".");

    /// <summary>None while fog lies there.</summary>
    private static Cell? CellAt(string name) =>
        Board.Instance.GetCell(name[0] - 'a', Board.Instance.m_heightInCells - int.Parse(name[1..], null));

    /// <summary>Whether the sleepers there have merged ahead of the plan, woken by sparks.</summary>
    private static bool HaveBecome(MatchObjectDefinition kind, IEnumerable<Cell?> cells) =>
        cells.Any() && cells.All(cell => cell is { Dead: false } && !Becomes(cell.Occupant, kind)) && DrawnObject.GetObjectCountOfType(kind) > 0;

    private static bool Becomes(DrawnObject? thing, MatchObjectDefinition kind) =>
        thing?.Definition.MatchRecipe?.m_defaultOutput.m_outputPrefabName == kind.PrefabName;

    private void Take(string step)
    {
        switch (step.Split(' '))
        {
            case ["make", var kind, .. var with]:
                var cells = with.Skip(1).Select(CellAt);
                Until(step, () => !cells.Contains(null)
                    && (HaveBecome(Kind(kind), cells) || MoveTowards(Kind(kind), inputs: 3, [.. cells.OfType<Cell>()])));
                break;
            case ["have", var kind]:
                Repeat(step, () => DrawnObject.GetObjectCountOfType(Kind(kind)) > 0, () => MoveTowards(Kind(kind), inputs: 3, []));
                break;
            case ["five", var kind]:
                Until(step, () => MoveTowards(Kind(kind), inputs: 5, []));
                break;
            case ["merge", var kind]:
                Until(step, () => MergeMove.Find(Kind(kind), inputs: 3, []) is { } move && Make(move));
                break;
            case ["tap", var kind]:
                Until(step, () => TapWhereverItIs(Find(Kind(kind))));
                break;
            case ["set", var kind]:
                Until(step, () => Keyhole is { } keyhole && Drag(Find(Kind(kind)), keyhole));
                break;
            case ["drop", var kind, var cell]:
                Until(step, () => CellAt(cell) is { Dead: false } to && TryDrop(Kind(kind), to));
                break;
            case ["send"]:
                Repeat(step, static () => Level.Data.ActiveStarGoals[^1].Complete,
                    () => TrySend(Find(Kind("S"))) || DrawnObject.Harvestables.Exists(TrySend));
                break;
            case ["wait", var kind]:
                Repeat(step, () => DrawnObject.GetObjectCountOfType(Kind(kind)) == 0, () => DoAnything(withLights: false));
                break;
            case ["watch", .. var kind]:
                Repeat(step, () => kind is [var light] ? Find(Kind(light)) is not null : !Board.Instance.HasDeadCells, static () => false);
                break;
            case ["rest"]:
                Run(LongRest);
                _rested += LongRest;
                break;
            case ["relay"]:
                const float LongestSilence = 15; // the next one takes a moment to wake, or comes from a clock
                var lastTap = Clock.Time;
                Repeat(step, () => !WantsTaps || Clock.Time > lastTap + LongestSilence, () =>
                {
                    if (!TapWhereverItIs(ReadyBells().FirstOrDefault()))
                        return false;
                    lastTap = Clock.Time;
                    return true;
                });
                break;
            case ["fuse", .. var kinds]:
                var fuse = new Fuse([.. kinds.Select(Kind)]);
                Until(step, () => TryLay(fuse));
                break;
            case ["lift"]:
                Until(step, TryLiftFog);
                break;
            case ["read"]:
                Until(step, () => TapWhereverItIs(Find(Kind("T"))));
                break;
            case ["ring"]:
                Repeat(step, static () => !Board.Instance.DeadCells.Exists(static cell => IsBlack(cell) && HasLight(cell)), TryRing);
                break;
            case ["ditto", .. var count]:
                Until(step, () => TryDitto(marks: count is [var marks] ? int.Parse(marks, null) : 2));
                break;
            case ["green"]:
                Repeat(step, static () => !Board.Instance.HasDeadCells, () => DoAnything(withLights: false));
                break;
            case ["stars", .. var some]:
                var enough = some is [var few] ? int.Parse(few, null) : 3;
                Repeat(step, () => Stars >= enough, () => DoAnything(withLights: false), atMost: Level.Data.TimeTarget_Good + _rested);
                break;
            default:
                throw new FormatException($"\"{step}\" is no step of a plan.");
        }
    }

    /// <summary>Tries again and again until it has worked once.</summary>
    private void Until(string step, Func<bool> attempt)
    {
        var hasWorked = false;
        Repeat(step, () => hasWorked || HasAllAfterRest, () => hasWorked = attempt());
    }

    /// <param name="step">For the message when the player is stuck.</param>
    /// <param name="isDone">A win ends it too.</param>
    /// <param name="move">Answers whether there was one.</param>
    /// <param name="atMost">Seconds of play after which the player goes on without it.</param>
    private void Repeat(string step, Func<bool> isDone, Func<bool> move, float atMost = float.PositiveInfinity)
    {
        var giveUpAt = Clock.Time + 2 * LongestGame;
        for (var level = Level; !HasWon && !isDone() && level.PlayTime < atMost; Run(Glance))
        {
            if (level.PlayTime > LongestGame || Clock.Time > giveUpAt || level.m_state != LevelStateID.Playing)
                throw new TimeoutException($"The player is stuck at \"{step}\" after {level.PlayTime:0} s, {level.m_state}:\n{Map}");

            if (PopupManager.GetFirstDialogs() is not null)
                this.Strike(Key.Escape);
            else
                move();
        }
    }
}
