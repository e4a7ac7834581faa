using Quillmere.Engine;
using Quillmere.Engine.Motion;

namespace Quillmere.Effects;

public static class TweenerExtensions
{
    /// <summary>
    /// Steps that end when a change completes, in place of whatever was to follow it. One that loops or is stopped never does.
    /// </summary>
    public static IEnumerator<Wait> Wait(this Glide tween)
    {
        var isComplete = false;
        tween.Finished = () => isComplete = true;
        while (!isComplete)
            yield return default;
    }
}
