using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Tests.Levels;

/// <summary>
/// The whole game in one of its levels, and a player with one finger who follows a plan:
/// <code>
/// make p              merges three of the kind below, and makes those first if there are too few
/// make p with d1 e1   lets the sleepers there join; columns are letters, rows count from the top
/// five p              merges five
/// tap x, set b        taps one; puts one where its shadow waits
/// </code>
/// </summary>
internal sealed class LevelPlay : GameStage
{
    private const float LongestGame = 30 * 60;

    private static readonly Dictionary<string, string> _names = new()
    {
        ["s"] = "Dreamflower_1",
        ["p"] = "Dreamflower_2",
        ["b"] = "Dreamflower_3",
        ["w"] = "Dreamflower_4",
        ["1"] = "Beacon_1",
        ["2"] = "Beacon_2",
        ["3"] = "Beacon_3",
        ["4"] = "Beacon_4",
        ["e"] = "Dragon_Crimson_0",
        ["d"] = "Dragon_Crimson_1_Root",
        ["x"] = "Treasure_Chest",
    };

    private readonly Dictionary<string, MatchObjectDefinition> _kinds;

    public LevelPlay(string levelID, int seed, bool readsTips = true)
        : base(seed)
    {
        Screen.Resize(1280, 720);
        Launch.FirstLevel = levelID;
        Launch.Begin(this, scene: null, language: null);
        WaitUntil(() => Game.Instance?.CurrentLevel is { m_state: LevelStateID.Playing } level && level.ID == levelID);
        if (readsTips)
            AddObject("Reader").Add<TipReader>();
        Run(seconds: 2);
        _kinds = _names.ToDictionary(static name => name.Key, static name => MatchObjectDefinition.Definitions[name.Value]!);
    }

    public static Level Level => Game.Instance!.CurrentLevel!;

    public static bool HasWon => Level.LevelComplete;

    /// <summary>What stands where, and which land is dead.</summary>
    public static string Map => string.Join('\n', Enumerable.Range(0, Board.Instance.m_heightInCells).Reverse().Select(static y =>
        string.Concat(Enumerable.Range(0, Board.Instance.m_widthInCells).Select(x => Describe(Board.Instance.GetCell(x, y)).PadRight(18)))));

    /// <summary>Follows the plan until the level is won.</summary>
    public void Play(string plan)
    {
        foreach (var step in plan.Split(',', StringSplitOptions.TrimEntries))
        {
            if (HasWon)
                return;

            var words = step.Split(' ');
            var kind = _kinds[words[1]];
            switch (words[0])
            {
                case "make": Make(kind, inputs: 3, [.. words.Skip(3).Select(CellAt)]); break;
                case "five": Make(kind, inputs: 5, []); break;
                case "tap":
                    WaitUntil(() => Find(kind) is not null);
                    this.Tap(Grip(Find(kind)!));
                    break;
                case "set": Drag(Find(kind)!, Keyhole!); break;
                default: throw new FormatException($"\"{step}\" is no step of a plan.");
            }

            Run(seconds: 3);
        }
    }

    /// <summary>Merges whatever can be merged, taps chests and fills keyholes, without any plan.</summary>
    public void PlayBlindly()
    {
        for (var giveUpAt = Clock.Time + LongestGame; !HasWon && Clock.Time < giveUpAt; Run(seconds: 3))
        {
            if (FindMove(without: []) is { } move)
                Drag(move.Piece, move.To);
            else if (Keyhole is { } keyhole && Find(keyhole.KeyObjectDefinition!) is { } key)
                Drag(key, keyhole);
            else if (Find(_kinds["x"]) is { } chest)
                this.Tap(Grip(chest));
        }
    }

    private static string Describe(Cell? cell) => cell is null ? "~" : (cell.Dead ? "dead " : "") + (cell.Occupant is { } thing ? thing.Definition.PrefabName + (thing.State == MatchStateID.Idle ? "" : $" {thing.State}") : ".");

    private static Cell? Keyhole => Board.Instance.LivingCells.Find(static cell => cell is { IsKeyhole: true, IsUnlocked: false });

    private static DrawnObject? Find(MatchObjectDefinition kind) => Board.Instance.LivingCells.Find(cell => cell.Occupied && cell.Occupant.Definition == kind)?.Occupant;

    /// <summary>For any merge.</summary>
    private static MergeMove? FindMove(IReadOnlyCollection<MatchObjectDefinition> without) => MatchObjectDefinition.Definitions.Values
        .Where(kind => kind.Matchable && !without.Contains(kind))
        .Select(static kind => MergeMove.Find(kind, inputs: 3, with: [])).FirstOrDefault(static move => move is not null);

    private static Cell CellAt(string name) => Board.Instance.GetCell(name[0] - 'a', Board.Instance.m_heightInCells - int.Parse(name[1..], null))!;

    private void Make(MatchObjectDefinition kind, int inputs, Cell[] with)
    {
        for (var giveUpAt = Clock.Time + LongestGame; !HasWon && !MoveTowards(kind, inputs, with); Run(seconds: 1))
            if (Clock.Time > giveUpAt)
                throw new TimeoutException($"No {kind.PrefabName} can be made in:\n{Map}");
    }

    /// <returns>True when that was the merge.</returns>
    private bool MoveTowards(MatchObjectDefinition kind, int inputs, Cell[] with)
    {
        if (MatchObjectDefinition.Definitions.Values.FirstOrDefault(d => d.MatchRecipe?.m_defaultOutput.GetOutputName() == kind.PrefabName) is not { } below)
            return false; // a bell rings sooner or later

        if (MergeMove.Find(below, inputs, with) is { } move)
        {
            Drag(move.Piece, move.To);
            return move.Merges;
        }

        if (DrawnObject.GetObjectCountOfType(below) >= inputs && FindMove(without: [kind, below]) is { } tidying)
            Drag(tidying.Piece, tidying.To); // dragons have filled the room that it takes
        else
            MoveTowards(below, inputs: 3, with: []);
        return false;
    }

    private void Drag(DrawnObject piece, Cell to)
    {
        var grip = Grip(piece);
        var camera = CameraManager.Camera!;
        this.Drag(grip, grip + camera.WorldToScreen(to.Center) - camera.WorldToScreen(piece.Position2D));
    }

    /// <summary>Where the player sees the thing and nothing in front of it, as soon as no dragon hovers there any more.</summary>
    private Vector2 Grip(DrawnObject piece)
    {
        const int LongestWait = 60;
        for (var seconds = 0; seconds < LongestWait; seconds++, Run(seconds: 1))
            if (FindGrip(piece) is { } pixel)
                return pixel;

        throw new InvalidOperationException($"{piece} can't be touched anywhere.");
    }

    private static Vector2? FindGrip(DrawnObject piece)
    {
        var box = piece.Renderer!.Bounds;
        foreach (var (across, up) in new[] { (0.5f, 0.4f), (0.5f, 0.7f), (0.3f, 0.5f), (0.7f, 0.5f), (0.5f, 0.2f), (0.5f, 0.9f) })
        {
            var pixel = CameraManager.Camera!.WorldToScreen(new Vector2(float.Lerp(box.Min.X, box.Max.X, across), float.Lerp(box.Min.Y, box.Max.Y, up)));
            if (Globals.GetObjectUnderScreenPoint((int)pixel.X, (int)pixel.Y) == piece)
                return pixel;
        }

        return null;
    }

    private void WaitUntil(Func<bool> condition)
    {
        for (var giveUpAt = Clock.Time + LongestGame; !condition(); Step())
            if (Clock.Time > giveUpAt)
                throw new TimeoutException($"What the player waits for never comes:\n{Map}");
    }
}
