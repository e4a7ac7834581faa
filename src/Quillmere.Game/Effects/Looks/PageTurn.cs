using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>How a figure turns round, like a page, to face the other way.</summary>
internal static class PageTurn
{
    private const float DegreesPerSecond = 900;
    private const float HalfTurn = 180;

    public static bool IsTurning(this FacingDirectionID facing) =>
        facing is FacingDirectionID.FlippingLeft or FacingDirectionID.FlippingRight;

    /// <param name="facing">How it stands now.</param>
    /// <param name="way">Above 0 it wants to look right, below 0 left.</param>
    public static FacingDirectionID Towards(this FacingDirectionID facing, float way) =>
        way > 0 && facing != FacingDirectionID.Right ? FacingDirectionID.FlippingRight
        : way < 0 && facing != FacingDirectionID.Left ? FacingDirectionID.FlippingLeft
        : facing;

    /// <summary>Turns a figure on by one frame, and answers how it stands then.</summary>
    public static FacingDirectionID Turn(this FacingDirectionID facing, SceneObject figure, Vector3 unflippedAngles)
    {
        var isToRight = facing == FacingDirectionID.FlippingRight;
        var step = DegreesPerSecond * figure.Stage.Clock.Delta;
        var turned = figure.LocalAngles.Y + (isToRight ? step : -step);
        if (isToRight ? turned < HalfTurn : turned > 0)
        {
            figure.LocalAngles = figure.LocalAngles with { Y = turned };
            return facing;
        }

        figure.Angles = unflippedAngles with { Y = isToRight ? HalfTurn : 0 };
        return isToRight ? FacingDirectionID.Right : FacingDirectionID.Left;
    }
}
