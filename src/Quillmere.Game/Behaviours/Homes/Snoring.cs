using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Particles;
using Quillmere.Flow;

namespace Quillmere.Behaviours;

/// <summary>Now and then one of the sleepers on dead land is seen to snore.</summary>
public sealed class Snoring : Component
{
    private const int Tries = 5;

    public ParticleSystem breath = null!;

    private readonly Random _random = Chance.Current.NewGenerator(); // what is only seen must not change what is drawn for the game
    private readonly Timer _untilNext = new(0.9f);

    protected override void OnStep()
    {
        if (Game.IsSimulationPaused)
            return;

        _untilNext.Update(Stage.Clock.Delta);
        if (_untilNext.Going)
            return;

        _untilNext.Reset();
        if (FindSleeper() is not { Renderer: { } picture } sleeper)
            return;

        var body = picture.Bounds;
        breath.SceneObject.Position = new Vector3(sleeper.X + body.Size.X * 0.2f, sleeper.Y + body.Size.Y * 0.45f, sleeper.Z - 1);
        breath.Emit(1);
    }

    /// <summary>On a board that is nearly empty it is often none.</summary>
    private DrawnObject? FindSleeper()
    {
        var cells = Board.Instance.DeadCells;
        for (var i = 0; i < Tries && cells.Count > 0; i++)
            if (cells[_random.Next(cells.Count)] is { Occupied: true } cell)
                return cell.Occupant;
        return null;
    }
}
