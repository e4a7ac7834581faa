using System.Numerics;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;

namespace Quillmere.Boards;

/// <summary>A part of a cell's ground. Dead land has grey drawings of its own; as it wakes, the living one comes up over them.</summary>
public abstract class GroundTile : Renderer
{
    private const float SecondsToSpread = 0.35f;

    /// <summary>Land that is all but healed still takes nothing, so it keeps a broad grey rim to the last.</summary>
    private const float WidestPatch = 0.55f;

    /// <summary>For dead land, the least dead first; deeper levels take the last one.</summary>
    public List<Picture> DeadPictures = [];

    private Picture? _deadPicture; // none on living land
    private float _awake; // how much of the living picture lies over the dead one
    private Glide? _spreading;
    private int _versionDrawn;

    public Picture? Picture
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>None for ground that is only shown.</summary>
    protected Cell? Cell => field ??= SceneObject.FindAbove<Cell>();

    /// <summary>Grows when one of the pictures that are drawn gets another place on the atlas.</summary>
    protected virtual int PicturesVersion => (Picture?.Version ?? 0) + (_deadPicture?.Version ?? 0);

    /// <param name="level">How dead the land is, from 1.</param>
    /// <param name="awake">The share of it that is healed.</param>
    public void ShowDead(int level, float awake)
    {
        if (DeadPictures.Count == 0)
            return;

        _spreading?.Stop();
        var number = Math.Clamp(level, 1, DeadPictures.Count) - 1;
        if (_deadPicture != DeadPictures[number])
            for (var lessDead = 0; lessDead < number; lessDead++) // all that it passes through as it heals
                Stage.Content.Pictures.PaintAhead(Stage, DeadPictures[lessDead].Name);
        _deadPicture = DeadPictures[number];
        Spread(awake * WidestPatch);
    }

    public void ShowLiving()
    {
        if (_deadPicture is not null)
            _spreading = Stage.Motions.Change(SceneObject, _awake, 1, new Pace(SecondsToSpread, Ease.OutQuad) { Name = "Wake" }, Spread);
    }

    /// <summary>Something has changed on the cell or beside it.</summary>
    public void Refresh() => Redraw();

    /// <summary>From the middle of a cell to the point that is so far right and up in the grid, in cells.</summary>
    internal static Vector2 FromMiddle(float right, float up) =>
        new(Board._A_Iso * right + Board._B_Iso * up, Board._C_Iso * right + Board._D_Iso * up);

    protected override void OnAtlasChange()
    {
        if (PicturesVersion != _versionDrawn)
            Redraw();
    }

    protected sealed override void Draw(Quads quads)
    {
        if (Picture is null)
            return;

        _versionDrawn = PicturesVersion;
        if (_deadPicture is null || _awake >= 1)
        {
            DrawWhole(quads, Picture);
            return;
        }

        DrawWhole(quads, _deadPicture);
        if (_awake > 0)
            DrawWaking(quads, Picture, _awake);
    }

    protected abstract void DrawWhole(Quads quads, Picture picture);

    /// <summary>Lays so much of the living picture over the dead one.</summary>
    protected abstract void DrawWaking(Quads quads, Picture picture, float share);

    private void Spread(float awake)
    {
        _awake = awake;
        Redraw();
    }
}
