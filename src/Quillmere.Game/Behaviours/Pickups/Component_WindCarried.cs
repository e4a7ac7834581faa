using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Interface;

namespace Quillmere.Behaviours;

/// <summary>
/// Lets the wind carry an object in from the left and across the board, until somebody takes it or it is gone on the right.
/// </summary>
public sealed class Component_WindCarried : Component
{
    public const float k_killWhenThisFarPastBoardRatio = 0.35f;
    public static readonly Vector2 k_WindDirection = new(1, 0);

    /// <summary>Units of the world a second.</summary>
    public float m_speed;

    private DrawnObject _object = null!;

    public void Init(float speed) => m_speed = speed;

    /// <summary>Just left of what the player sees, half way up.</summary>
    protected override void OnCreate()
    {
        _object = Get<DrawnObject>()!;
        var strip = GuiManager.GetWorldSpaceRectOfScreenByRatio(-0.3f, 0.75f, -0.1f, 0.45f);
        var (low, high) = (Math.Min(strip.Top, strip.Bottom), Math.Max(strip.Top, strip.Bottom));
        var height = SceneObject.LocalPosition.Y + (_object.Renderer?.Bounds.Size.Y ?? 0);
        _object.SetRootPosition(new Vector2(Globals.Random(strip.Left, strip.Right), Globals.Random(low - height, high - height)));
    }

    protected override void OnStep()
    {
        if (Game.IsSimulationPaused)
            return;

        if (_object.Idle() && !_object.Selected)
            _object.MoveRootPositionAtSpeedInDirection(k_WindDirection, m_speed);
        var board = Board.Instance.m_bounds;
        if (_object.X > board.Max.X + k_killWhenThisFarPastBoardRatio * board.Size.X)
            _object.DestroyDrawnObject();
    }
}
