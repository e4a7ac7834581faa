using System.Numerics;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Economy;

// New orbs. The caller places them, as a rule by a flight to a free cell.
public sealed partial class LootOrb
{
    private const int PlacesInRow = 13;
    private const int MostRows = 4;

    /// <summary>With so many rolls of a table.</summary>
    public static DrawnObject? Create(LootTable loot, int numItems) => Create(orb =>
    {
        for (; numItems > 0; numItems--)
            orb.AddTreasure(loot.DropPrefab());
    });

    /// <summary>Takes everything out of the bundle.</summary>
    public static DrawnObject? Create(LootBundle loot) => Create(orb =>
    {
        orb.AddAllTreasures(loot);
        loot.Clear();
    });

    public static DrawnObject? Create(List<SaveData_DrawnObject> loot) => Create(orb => orb.AddTreasures(loot));

    public static DrawnObject? Create(string soloDropPrefab, int amount = 1) => Create(orb =>
    {
        for (; amount > 0; amount--)
            orb.AddTreasure(soloDropPrefab);
    });

    /// <summary>With a copy of an object, in its place; the caller destroys the object.</summary>
    public static DrawnObject? CreateFromInstance(DrawnObject instance)
    {
        var place = instance.SceneObject.Top.Position;
        var created = Create(orb => orb.AddTreasure(instance.GetSaveDataObject()));
        if (created is not null)
            place = Globals.WideLevelBoundsCheck(created.Definition, place); // the player may have thrown the object out of reach
        created?.SetRootPosition(place.X, place.Y, place.Z);
        Globals.CreateFromPrefabAt(PrefabDB.kPrefabName_Particles_OpenChest1, place);
        AudioManager.Instance.PlayAt(AudioManager.Instance.SFX_OpenLootOrb, place);
        return created;
    }

    /// <summary>To a free cell if no other orb hovers there.</summary>
    /// <param name="giver">As for <see cref="FindRoomBesideOthers"/>.</param>
    public void SwoopToFreeRoom(Vector2? giver = null)
    {
        Globals.SwoopDropToFreeMetaCell(_drawnObject!);
        var place = FindRoomBesideOthers(_drawnObject!.m_offGridSwoopTarget, giver);
        _drawnObject.SwoopOffGridTo(place.X, place.Y, showGreenArrow: false, userDirected: false);
    }

    /// <summary>
    /// One orb would hide another and the words over it. So it comes to lie beside that one, now on this side, now on the other, and a
    /// row higher where there are many.
    /// </summary>
    /// <param name="wanted">Where it would lie alone.</param>
    /// <param name="giver">Where the thing stands that gives it, which is to stay in sight, too.</param>
    public Vector2 FindRoomBesideOthers(Vector2 wanted, Vector2? giver = null)
    {
        var room = new Vector2(2.4f, 1.8f) * Legible.Growth;
        var others = DrawnObject.OffGridObjects.FindAll(other => other != _drawnObject && other.SceneObject.Has<LootOrb>());
        var place = wanted;
        for (var step = 1; IsTaken(); step++)
        {
            if (step > MostRows * PlacesInRow)
                return wanted;

            var (row, column) = Math.DivRem(step, PlacesInRow);
            place = wanted + room * new Vector2((column % 2 == 0 ? -column : column + 1) / 2 * 0.5f, row);
        }

        return place;

        bool IsTaken() => !Board.Instance.InWideBounds_WorldSpace(new Vector3(place, 0))
            || others.Exists(other => IsWithin(room, other.GoalOffGrid)) || (giver is { } thing && IsWithin(room / 2, thing));

        bool IsWithin(Vector2 space, Vector2 other) =>
            Vector2.Abs(other - place) is var apart && apart.X < space.X * 0.9f && apart.Y < space.Y * 0.9f;
    }

    private static DrawnObject? Create(Action<LootOrb> fill)
    {
        var created = DrawnObject.Create(PrefabDB.kPrefabName_LootOrb1);
        if (created?.Get<LootOrb>() is { } orb)
            fill(orb);
        return created;
    }
}
