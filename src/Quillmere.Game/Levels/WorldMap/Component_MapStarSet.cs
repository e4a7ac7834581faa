/*
 * Builds the row of stars for the map location found above this object. OnStart or the first
 * UpdateVisibility, whichever comes first, runs TryInitialize, which finds the location and its
 * level, makes the star pairs and lays them out. Without a location, or on a camp, the component
 * destroys itself. Later UpdateVisibility calls refresh activity, scale and positions, while the
 * fill is set once, when a pair is made.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;

namespace Quillmere.Levels;

/// <summary>The row of stars below a place on the world map: one for each goal, filled where it was earned.</summary>
public sealed class Component_MapStarSet : Component
{
    public static readonly Vector3 kWorldMapV2StarPairScale = new(2, 2, 1);

    private readonly List<Component_MapStarPair> _starPairs = [];
    private WorldMapLocation? _location;
    private LevelData? _level;
    private bool _isInitialized;

    public static string StarPairPrefabID =>
        Game.WorldMapV2 ? PrefabDB.kPrefabName_WorldMap_StarPair_v2 : PrefabDB.kPrefabName_WorldMap_StarPair;

    /// <summary>
    /// A challenge has 3 whatever its goals are; without a level there are none, which hides the
    /// object in UpdateVisibility.
    /// </summary>
    public int NumDisplayStars => _level switch
    {
        null or { IsSecret: true } or { IsAHomeArea: true } => 0,
        { IsChallenge: true } => 3,
        _ => _level.ActiveStarGoals.Count,
    };

    protected override void OnStart() => TryInitialize();

    public void TryInitialize()
    {
        if (_isInitialized)
            return;

        // Set before the work, because UpdateVisibility at the end calls this method again and the
        // two would otherwise call each other without end. A failed attempt isn't repeated either.
        _isInitialized = true;
        if (!LockInParentMapLocation() || _level is { IsAHomeArea: true })
        {
            Enabled = false;
            Destroy();
            return;
        }

        for (var i = 0; i < NumDisplayStars; i++)
        {
            if (Globals.CreateFromPrefab(StarPairPrefabID)?.Get<Component_MapStarPair>() is not { } pair)
                return;

            pair.SceneObject.SetParent(SceneObject, keepPlace: false);
            // The stars fill from the left: with 2 earned of 3, pairs 0 and 1 are filled and pair
            // 2 is empty.
            pair.SetStarFill(i < _level!.DisplayStars);
            _starPairs.Add(pair);
        }

        ResetPosition();
        UpdateVisibility();
    }

    public void UpdateVisibility()
    {
        TryInitialize();
        if (NumDisplayStars == 0)
        {
            SceneObject.Active = false;
        }
        else if (Game.WorldMapV2)
        {
            // A count above 0 needs a level, and the level comes from the location, so _location
            // isn't null here.
            SceneObject.Active = _location!.Unlocked;
            foreach (var pair in _starPairs)
                pair.SceneObject.LocalScale = kWorldMapV2StarPairScale;
            // Positions are worked out from the size of a star, so they have to follow the new
            // scale.
            ResetPosition();
        }
    }

    private bool LockInParentMapLocation()
    {
        _location = SceneObject.Parent?.FindAbove<WorldMapLocation>();
        _level = _location?.ActiveLevelData;
        if (_location is null)
            ErrorSink.Report(SceneObject.Parent is null
                ? "Component_MapStarSet seems to have no parent! It should be attached to a WorldMapLocation."
                : "Component_MapStarSet could not find WorldMapLocation in parent hierarchy.");
        // A location without level data still counts as found; the row then has 0 stars.
        return _location is not null;
    }

    /// <summary>Side by side and centred, whatever the scale of the place.</summary>
    private void ResetPosition()
    {
        if (_starPairs is not [var first, ..] || first.Star_Unfilled.Get<Renderer>() is not { } star)
            return;

        // Divided by the scale of the location to get local units: a star 30 wide on a place
        // scaled by 1.5 counts as 20. The first star gives the width for the whole row.
        var width = star.Bounds.Size.X / _location!.SceneObject.LocalScale.X;
        for (var i = 0; i < _starPairs.Count; i++)
        {
            var pair = _starPairs[i].SceneObject;
            // The middle of the row falls on 0: for a width of 20, three stars lie at -20, 0 and
            // 20, two at -10 and 10. Dividing by 2f keeps the half that an even count needs.
            pair.LocalPosition = new Vector3(width * (i - (_starPairs.Count - 1) / 2f), 0, pair.LocalPosition.Z);
        }
    }
}

/// <summary>One star of such a row.</summary>
public sealed class Component_MapStarPair : Component
{
    public SceneObject Star_Unfilled = null!;
    public SceneObject Star_Filled = null!;

    public void SetStarFill(bool filled) => (Star_Filled.Active, Star_Unfilled.Active) = (filled, !filled);
}
