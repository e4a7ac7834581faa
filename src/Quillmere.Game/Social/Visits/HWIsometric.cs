/*
 * Turns the cells of a camp into places in the world with a 2 by 2 matrix, and holds small records
 * and a helper for places and dragons.
 */
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Engine;

namespace Quillmere.Social;

/// <summary>The way from cells to places in the world.</summary>
public sealed record HWIsometric(float A, float B, float C, float D)
{
    public static HWIsometric OfCamps { get; } = new(1.202107f, -0.49975f, 0.261094f, 0.60745f);

    /// <summary>
    /// The determinant. For OfCamps it is about 0.861, and as it isn't 0, a place can be turned
    /// back into a cell.
    /// </summary>
    public float AD_minus_BC => A * D - B * C;

    /// <summary>
    /// With OfCamps a step in x leads by (1.202, 0.261), right and up, and a step in y by (-0.500,
    /// 0.607), left and up.
    /// </summary>
    public Vector2 GetPosition2D(float x, float y) => new(A * x + B * y, C * x + D * y);

    /// <summary>What is higher on the screen lies further back.</summary>
    public Vector3 GetPosition3D(float x, float y) => new(GetPosition2D(x, y), C * x + D * y);

    public override string ToString() => FormattableString.Invariant($"(A: {A}, B: {B}, C: {C}, D: {D})");
}

public sealed record HWDestination(Vector3 position);

public sealed record HWDragonInfo(
    Monster? dragon = null, string prefabName = "", string firstName = "", int level = 0, int power = 0, bool summoned = false,
    string levelId = "");

public static class HWBoundsExtensions
{
    /// <summary>
    /// Depth is left out.
    /// </summary>
    public static Vector2 RandomPoint(this Bounds bounds) =>
        new(Chance.Current.Range(bounds.Min.X, bounds.Max.X), Chance.Current.Range(bounds.Min.Y, bounds.Max.Y));
}
