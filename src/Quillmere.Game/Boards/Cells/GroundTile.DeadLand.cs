using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;

namespace Quillmere.Boards;

// Dead land is drawn in grey. As it wakes, the living picture spreads from the middle of the cell over the dead one.
public sealed partial class GroundTile
{
    private const float SecondsToSpread = 0.35f;

    /// <summary>For dead land, the least dead first; deeper levels take the last one.</summary>
    public List<Picture> DeadPictures = [];

    private Picture? _deadPicture; // none on living land
    private float _awake; // how much of the living picture lies over the dead one
    private Glide? _spreading;

    /// <param name="level">How dead the land is, from 1.</param>
    /// <param name="awake">The share of it that is healed.</param>
    public void ShowDead(int level, float awake)
    {
        if (DeadPictures.Count == 0)
            return;

        _spreading?.Stop();
        _deadPicture = DeadPictures[Math.Clamp(level, 1, DeadPictures.Count) - 1];
        Spread(awake);
    }

    public void ShowLiving()
    {
        if (_deadPicture is not null)
            _spreading = Stage.Motions.Change(SceneObject, _awake, 1, new Pace(SecondsToSpread, Ease.OutQuad) { Name = "Wake" }, Spread);
    }

    private void Spread(float awake)
    {
        _awake = awake;
        Redraw();
    }
}
