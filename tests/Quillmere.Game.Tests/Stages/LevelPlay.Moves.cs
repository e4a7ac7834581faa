using System.Linq;
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine.Testing;
using Quillmere.Flow;

namespace Quillmere.Tests.Levels;

// What the player can do. Each answers false when it can't be done just now.
internal sealed partial class LevelPlay
{
    private static readonly (float Across, float Up)[] _grips =
        [(0.5f, 0.4f), (0.5f, 0.7f), (0.3f, 0.5f), (0.7f, 0.5f), (0.5f, 0.2f), (0.5f, 0.9f),
            (0.1f, 0.5f), (0.9f, 0.5f), (0.2f, 0.8f), (0.8f, 0.8f), (0.1f, 0.2f), (0.9f, 0.2f)];

    private static Cell? Keyhole => Board.Instance.LivingCells.Find(static cell => cell is { IsKeyhole: true, IsUnlocked: false });

    private static IEnumerable<DrawnObject> Awake(MatchObjectDefinition kind) => Board.Instance.LivingCells
        .Where(cell => cell.Occupied && cell.Occupant.Definition == kind && cell.Occupant.Idle()).Select(static cell => cell.Occupant!);

    private static DrawnObject? Find(MatchObjectDefinition kind) => Awake(kind).FirstOrDefault();

    /// <summary>One that can be moved there and is missed by no neighbour of its kind, if there is such a one.</summary>
    private static DrawnObject? Loneliest(MatchObjectDefinition kind, Cell to) => Awake(kind)
        .Where(static thing => thing.IsInADraggableState())
        .MinBy(thing => MergeMove.Neighbours(thing.m_metaCell!.Anchor!).Count(next => next == to || next.Occupant?.Definition == kind));

    private static bool IsLight(MatchObjectDefinition kind) => kind.m_locKey_Chain == Kind("1").m_locKey_Chain;

    private static bool HasLight(Cell cell) => cell.Occupied && IsLight(cell.Occupant.Definition);

    private static bool IsBlack(Cell cell) => cell is { Dead: true, DeathComponent: { IsImmune: true, NeedsMoreHealing: true } };

    private static MergeMove? FindMove(Func<MatchObjectDefinition, bool> isWanted, int inputs = 3) => DrawnObject.DrawnObjectLists.Values
        .Where(things => things.Count >= inputs && things[0] is { Definition.Matchable: true, IsABeing: false }
            && isWanted(things[0].Definition))
        .Select(things => MergeMove.Find(things[0].Definition, inputs, with: [])).FirstOrDefault(static move => move is not null);

    /// <summary>Bells that can still be tapped or carried.</summary>
    private static List<DrawnObject> ReadyBells() => Awake(Kind("!"))
        .Where(static bell => bell.Get<Component_NeighborHealer>()!.State <= NeighborHealStateID.CountDownBeforeVFX).ToList();

    /// <param name="withLights">False leaves alone what would win the level.</param>
    private bool DoAnything(bool withLights) =>
        TryLiftFog() || TryRing()
        || FindMove(kind => withLights || !IsLight(kind)) is { } move && Drag(move.Piece, move.To)
        || TryMergeDragons()
        || Keyhole is { } keyhole && Drag(Find(keyhole.KeyObjectDefinition!), keyhole)
        || withLights && (TryDitto(marks: 2) || TapWhereverItIs(Find(Kind("T"))))
        || TryOpenChest() || TryCatchPresent() || TryAttack();

    private bool TryMergeFive(bool withLights) =>
        FindMove(kind => withLights || !IsLight(kind), inputs: 5) is { } move && Drag(move.Piece, move.To);

    /// <returns>True when that was the merge.</returns>
    private bool MoveTowards(MatchObjectDefinition kind, int inputs, Cell[] with)
    {
        var below = MatchObjectDefinition.Definitions.Values
            .Where(other => other.MatchRecipe?.m_defaultOutput.GetOutputName() == kind.PrefabName)
            .MinBy(other => other.m_locKey_Chain == kind.m_locKey_Chain ? 0 : 1);
        if (below is null)
        {
            _ = TryCatchPresent() || TryAttack() || FindMove(static other => !IsLight(other)) is { } move && Drag(move.Piece, move.To);
            return false; // a bell rings sooner or later
        }

        if (below.IsAMonsterDef && DrawnObject.GetObjectCountOfType(below) >= inputs)
            return TryMergeDragons();
        if (MergeMove.Find(below, inputs, with) is { } next)
            return Make(next);

        if (Awake(below).Count() >= inputs && FindMove(other => other != kind && other != below) is { } tidying)
            Drag(tidying.Piece, tidying.To); // dragons have filled the room that it takes
        else
            MoveTowards(below, inputs: 3, with: []);
        return false;
    }

    /// <summary>Move after move, as long as nothing comes between.</summary>
    public bool TryMerge(MatchObjectDefinition kind, int inputs)
    {
        if (kind.IsAMonsterDef)
            return TryMergeDragons();

        for (var left = inputs; left > 0 && !Game.IsSimulationPaused && MergeMove.Find(kind, inputs, with: []) is { } move; left--)
        {
            if (Make(move))
                return true;
            Run(Glance / 2);
        }

        return false;
    }

    /// <summary>What is in the way goes first, but one of its kind is no such thing.</summary>
    private bool TryDrop(MatchObjectDefinition kind, Cell to)
    {
        if ((!to.Occupied || to.Occupant.Definition == kind) && Drag(Loneliest(kind, to), to))
            return true;

        if (to.Occupied)
            Drag(to.Occupant, Board.Instance.EmptyLivingCells[0]);
        else
            TryCatchPresent(); // its bubble may hide the thing
        return false;
    }

    /// <returns>True when it has merged; it doesn't while a partner is still on its way.</returns>
    private bool Make(MergeMove move)
    {
        if (!Drag(move.Piece, move.To) || !move.Merges)
            return false;

        for (var until = Clock.Time + Glance; Clock.Time < until; Step())
            if (move.Piece.State is MatchStateID.Matching or MatchStateID.Death)
                return true;
        return false;
    }

    /// <summary>Dragons don't wait: two are put down on the third, one right after the other.</summary>
    private bool TryMergeDragons()
    {
        var kinds = Monster.ActiveMonsters.GroupBy(static dragon => dragon.Definition);
        if (kinds.FirstOrDefault(static like => like.Key.Matchable && like.Count() >= 3)?.ToList() is not [var first, var second,
            var third, ..])
            return false;

        var free = Board.Instance.EmptyLivingCells.MinBy(cell => Vector2.Distance(cell.Center, first.Position2D))
            ?.Center ?? first.Position2D;
        foreach (var (dragon, aside) in new[] { (first, -0.3f), (second, 0.3f), (third, 0) })
            Drag(dragon, free + new Vector2(aside, 0));
        Run(Glance);
        return first.IsDying();
    }

    private bool TryLiftFog() => DrawnObject.OffGridObjects.Concat(DrawnObject.GetAllDrawnObjects())
        .Where(static thing => thing.Get<Component_FogArea>() is { m_fogGoal.Complete: true, Fog.Count: > 0 }).ToList()
        .Exists(TapWhereverItIs);

    /// <summary>Looks for what has slid out of the picture, and then half of the way back.</summary>
    public bool TapWhereverItIs(DrawnObject? thing)
    {
        if (thing is null)
            return false;
        if (Tap(thing))
            return true;

        var before = CameraManager.Position2D;
        SwipeTo(thing.Position2D, within: 0.1f);
        var isTapped = Tap(thing);
        SwipeTo((before + thing.Position2D) / 2, within: 0.1f);
        return isTapped;
    }

    /// <summary>Taps a bell that stands by the black ink, or else carries one to where it wakes the most.</summary>
    private bool TryRing()
    {
        var bells = ReadyBells();
        if (bells.Find(bell => !CarriesBells || Worth(bell.m_metaCell!.Anchor!) > 0) is { } ready)
            return TapWhereverItIs(ready);

        return bells.Count > 0 && Board.Instance.EmptyLivingCells.MaxBy(Worth) is { } best
            && (Worth(best) > 0 ? Drag(bells[0], best) : TryClearTheEdge());

        bool TryClearTheEdge() =>
            Board.Instance.LivingCells.Find(static cell => Worth(cell) > 0 && cell.Occupant?.IsInADraggableState() == true) is { } edge
            && Drag(edge.Occupant, Board.Instance.EmptyLivingCells[0]);

        static int Worth(Cell cell) => MergeMove.Neighbours(cell).Where(IsBlack).Sum(static next => next.Occupied ? 3 : 1);
    }

    /// <summary>A third that is made beside two of its kind would merge with them at once.</summary>
    private bool TryPart(MatchObjectDefinition kind)
    {
        return Awake(kind).FirstOrDefault(piece => HasLike(piece.m_metaCell!.Anchor!)) is { } close
            && Board.Instance.EmptyLivingCells.Find(cell => !HasLike(cell)) is { } free && Drag(close, free);

        bool HasLike(Cell cell) => MergeMove.Neighbours(cell).Any(next => next.Occupant?.Definition == kind);
    }

    /// <summary>The best kind first; what is in the way goes aside.</summary>
    /// <returns>True when the last piece has been dropped.</returns>
    private bool TryLay(Fuse fuse)
    {
        if (Array.FindLast(fuse.Kinds, kind => Awake(kind).Count() < (kind == fuse.Kinds[0] ? 3 : 2)) is { } missing)
        {
            if (!Array.Exists(fuse.Kinds, TryPart))
                MoveTowards(missing, inputs: 3, with: []);
            return false;
        }

        if (fuse.FindNextPlace() is not var (kind, cell))
            return false;
        if (cell.Occupied)
            Drag(cell.Occupant, fuse.FindAside(cell.Occupant.Definition));
        else
            return Drag(Awake(kind).FirstOrDefault(piece => !fuse.Holds(piece)), cell) && cell == fuse.Middle;
        return false;
    }

    /// <summary>Marks don't merge by themselves, so they are laid in a row first.</summary>
    /// <returns>True when that was the merge.</returns>
    private bool TryDitto(int marks)
    {
        var light = Board.Instance.LivingCells.Where(HasLight).MaxBy(static cell => cell.Occupant!.Definition.ItemLevel)?.Occupant;
        if (light is null || MergeMove.Find(Kind("="), marks + 1, with: [], joker: light) is not { } move)
            return false;

        return Make(move);
    }

    private bool TryOpenChest() => TapWhereverItIs(Board.Instance.LivingCells
        .Find(static cell => cell.Occupied && cell.Occupant.HasCategory(CategoryID.TreasureChests) && cell.Occupant.Idle())?.Occupant);

    private bool TryCatchPresent() => DrawnObject.OffGridObjects
        .Where(static thing => thing.SceneObject.Has<Component_WindCarried>() || thing.HasCategory(CategoryID.LootOrbs)).ToList().Any(Tap);

    private static Monster? FindFreeDragon() =>
        Monster.ActiveMonsters.Find(static dragon => dragon.MonsterState != MonsterStateID.Attack);

    /// <summary>A dragon that is held by the tip of a wing may miss what it is dropped on.</summary>
    private bool TrySend(DrawnObject? target) => target is not null && FindFreeDragon() is { } dragon
        && Drag(dragon, target.Position2D) && dragon.MonsterState is MonsterStateID.Attack or MonsterStateID.Harvest;

    private bool TryAttack() => FindFreeDragon() is not null
        && Tap(DrawnObject.LivingDragonBreakables.Concat(Enemy.Enemies).FirstOrDefault(static target => target.Idle()));

    private bool Tap(DrawnObject? thing)
    {
        if (FindGrip(thing) is not { } grip)
            return false;

        this.Tap(grip);
        return true;
    }

    private bool Drag(DrawnObject? piece, Cell to) => Drag(piece, to.Center);

    public bool Drag(DrawnObject? piece, Vector2 to)
    {
        if (piece is not null && FindGrip(piece) is null)
            SwipeTo(piece.Position2D);
        if (!IsOnScreen(CameraManager.Camera!.WorldToScreen(to)))
            FreeView();
        if (FindGrip(piece) is not { } grip)
            return false;

        var camera = CameraManager.Camera!;
        var hold = camera.ScreenToWorld(grip) - piece!.Position2D;
        if (IsOnScreen(Goal()))
        {
            this.Drag(grip, Goal());
            return true;
        }

        // A thing that is held at the edge of the screen pushes the camera on.
        this.Press(grip);
        for (var giveUpAt = Clock.Time + 5; !IsNearTheMiddle(to + hold, share: 0.42f) && Clock.Time < giveUpAt;)
            this.MoveFinger(Vector2.Clamp(Goal(), Vector2.One, Screen.Size - Vector2.One));
        var end = Vector2.Clamp(Goal(), Vector2.One, Screen.Size - Vector2.One);
        this.MoveFinger(end);
        this.Release(end);
        return true;

        Vector2 Goal() => camera.WorldToScreen(to + hold);
    }

    private bool IsOnScreen(Vector2 pixel) => pixel.X > 0 && pixel.X < Screen.Width && pixel.Y > 0 && pixel.Y < Screen.Height;

    /// <summary>Presses at the very edge of the screen only move the view.</summary>
    private bool IsSelectable(Vector2 pixel) =>
        pixel / Screen.Size is var share && share == Vector2.Clamp(share, new Vector2(0.04f), new Vector2(0.96f));

    /// <summary>Where the player sees the thing, and neither a dragon nor the interface is in front of it.</summary>
    private Vector2? FindGrip(DrawnObject? thing)
    {
        if (thing is not { IsDestroyed: false, Renderer.Bounds: var box })
            return null;

        foreach (var (across, up) in _grips)
        {
            var place = new Vector2(float.Lerp(box.Min.X, box.Max.X, across), float.Lerp(box.Min.Y, box.Max.Y, up));
            var pixel = CameraManager.Camera!.WorldToScreen(place);
            var isSeen = IsSelectable(pixel) && Widgets.Pointer.Find(pixel) is null;
            if (isSeen && Globals.GetObjectUnderScreenPoint((int)pixel.X, (int)pixel.Y) == thing)
                return pixel;
        }

        return null;
    }
}
