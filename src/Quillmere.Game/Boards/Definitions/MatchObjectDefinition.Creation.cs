using System.Numerics;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Flow;

namespace Quillmere.Boards;

// New objects of this kind.
public partial class MatchObjectDefinition
{
    /// <summary>The creator still has to place it.</summary>
    public DrawnObject? CreateInstance()
    {
        if (Prefab is not null)
            return DrawnObject.Create(PrefabName);

        ErrorSink.Report($"Trying to instantiate an object definition [{Name}] with a null prefab");
        return null;
    }

    /// <summary>None, and a report, when something lies there already or the block does not fit the board.</summary>
    public DrawnObject? CreateInMetaCell(MetaCell target, bool isLevelLoad = false, bool isFromFreshMapData = false)
    {
        if (RequiresCellPlacement && !target.HasCell)
            return null; // the block has said why

        if (target.Occupied)
        {
            var occupant = target.Anchor?.Occupant?.SceneObject.Name ?? "something";
            ErrorSink.Record(FormattableString.Invariant(
                $"Trying to create a prefab ({Name} ) in a cell at ({target.X}, {target.Y}) that is occupied by {occupant}!"));
            return null;
        }

        if (DrawnObject.Create(PrefabName) is not { } created)
            return null;

        created.CreatedDuringFreshMapLoad = isFromFreshMapData;
        created.SetRootPosition(target.Center);
        if (RequiresCellPlacement)
            created.OccupyMetaCell(target);
        if (!isLevelLoad || Board.Instance.PlayObjectAppearAnimsOnLoad)
            ObjectAnim.PlayNewObjectAppear(created);
        return created;
    }

    /// <summary>The same, flying in from a point of the world.</summary>
    public DrawnObject? CreateInMetaCell_SwoopFrom(MetaCell target, Vector2 originatorPosition, bool isLevelLoad = false)
    {
        var created = CreateInMetaCell(target, isLevelLoad);
        if (created is not null)
            Globals.SwoopDropToMetaCell(created, target, originatorPosition);
        return created;
    }
}
