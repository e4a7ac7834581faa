using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Finds a place for what has no place on the board yet.</summary>
public sealed partial class Globals
{
    /// <summary>Beyond it a coordinate can't be meant.</summary>
    public static readonly RangeF k_CRAZY_FLOAT_POSITION_CHECK_RANGE = new(-9999, 9999);

    [Pending]
    public static void MoveDropToFreeMetaCell(DrawnObject obj, ObjectPlacementMoveTypeID moveType, bool allowStickyCells = true) { }

    public static void SwoopDropToFreeMetaCell(DrawnObject obj) => MoveDropToFreeMetaCell(obj, ObjectPlacementMoveTypeID.Swoop);

    public static void JumpDropToFreeMetaCell(DrawnObject obj) => MoveDropToFreeMetaCell(obj, ObjectPlacementMoveTypeID.Jump);

    /// <summary>On a board that is too full, an orb with the object in it takes its place. Answers what was placed.</summary>
    [Pending]
    public static DrawnObject MoveDropToFreeMetaCell_OrShoveIntoOrb(DrawnObject obj, bool wasObjectCreatedThisFrame, ObjectPlacementMoveTypeID moveType) => obj;

    public static DrawnObject SwoopDropToFreeMetaCell_OrShoveIntoOrb(DrawnObject obj, bool wasObjectCreatedThisFrame) =>
        MoveDropToFreeMetaCell_OrShoveIntoOrb(obj, wasObjectCreatedThisFrame, ObjectPlacementMoveTypeID.Swoop);

    [Pending]
    public static DrawnObject JumpDropToFreeMetaCell_OrShoveIntoOrb(
        DrawnObject obj, bool wasObjectCreatedThisFrame, string? particlesPrefab, bool parentParticles, bool shakeCameraVerticalImpact) => obj;

    /// <summary>Drops what did not fit into the player's store as a thing of its own.</summary>
    [Pending]
    public static void HandleCurrencyRemainderCreation(Vector3 startLocation, string remainderPrefab, int remainder) { }
}
