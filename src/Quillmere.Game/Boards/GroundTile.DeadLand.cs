using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;

namespace Quillmere.Boards;

// Dead land is drawn in grey; when it wakes, the living picture spreads from the middle of the cell over the dead one.
public sealed partial class GroundTile
{
    private const float SecondsToSpread = 0.35f;

    /// <summary>For dead land, the least dead first; deeper levels take the last one.</summary>
    public List<Picture> DeadPictures = [];

    private Picture? _deadPicture; // none on living land
    private float _life; // how much of the living picture lies over the dead one
    private Glide? _spreading;

    /// <param name="level">How dead the land looks; 0 lets it live.</param>
    public void ShowDead(int level)
    {
        if (DeadPictures.Count == 0)
            return;

        if (level > 0)
        {
            var isNew = _deadPicture is null;
            _deadPicture = DeadPictures[Math.Min(level, DeadPictures.Count) - 1];
            SpreadTo(0, atOnce: isNew);
            Redraw();
        }
        else if (_deadPicture is not null)
        {
            SpreadTo(1, atOnce: false);
        }
    }

    private void SpreadTo(float life, bool atOnce)
    {
        _spreading?.Stop();
        _spreading = null;
        if (atOnce)
            SetLife(life);
        else if (_life != life)
            _spreading = Stage.Motions.Change(SceneObject, _life, life, new Pace(SecondsToSpread, Ease.OutQuad) { Name = "Wake" }, SetLife);
    }

    private void SetLife(float life)
    {
        _life = life;
        Redraw();
    }
}
