namespace Quillmere.Engine.Motion;

/// <summary>Leads a number from one value to another and tells it in every frame; without a listener it is a delayed call.</summary>
internal sealed class NumberGlide(SceneObject? owner, string kind, float from, float to, Action<float>? tell, in Pace pace)
    : Glide(owner, kind, pace)
{
    /// <summary>Several numbers may change on one object, and only their listeners know which.</summary>
    protected override bool IsExclusive => false;

    protected override void Show(float time)
    {
        if (tell is null)
            return;

        var done = Pace.Ease.At(time);
        tell(done == 1 ? to : from + (to - from) * done);
    }
}
