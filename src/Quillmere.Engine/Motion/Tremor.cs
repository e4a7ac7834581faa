using System.Numerics;

namespace Quillmere.Engine.Motion;

/// <summary>A punch or, with a random source, a shake: an offset that is nothing at the start and nothing at the end.</summary>
internal sealed class Tremor(SceneObject target, string kind, Place place, Vector3 amount, Random? random, in Pace pace)
    : PlaceGlide(target, kind, place, pace)
{
    private readonly Vector3 _asked = amount;
    private Vector3 _amount;
    private Vector3 _shown;

    /// <summary>In the parent's space.</summary>
    public Vector3 Offset { get; private set; }

    /// <summary>What the value would be if nothing trembled.</summary>
    public Vector3 GroundBelow { get; private set; }

    public void Settle(Vector3 ground, Vector3 shown)
    {
        GroundBelow = ground;
        _shown = shown;
    }

    protected override void TakeStart()
    {
        Settle(Ground, Shown);
        _amount = Place == Place.Position && random is null ? AlongOwnAxes(_asked) : _asked;
        if (IsInWorld)
            _amount = Object.Parent!.ToLocal(Object.Parent.Position + _amount);
    }

    protected override void Show(float time)
    {
        Offset = random is null
            ? _amount * Ease.Punch.At(time)
            : _amount * (1 - time) * new Vector3(Swing(random), Swing(random), Swing(random));

        // A shaken camera still follows and glides: what others add to its place meanwhile counts.
        var added = random is not null && !Pace.Local ? Shown - _shown : Vector3.Zero;
        Ground = GroundBelow + added;
    }

    protected override bool HasSameGoal(Glide other) => other is Tremor tremor && tremor._asked == _asked;

    private static float Swing(Random random) => random.NextSingle() * 2 - 1;
}
