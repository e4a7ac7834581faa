using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>
/// When a merge throws out many things at once, each has its effect. Only the first of them also shows these parts, or their light would
/// add up to plain white.
/// </summary>
public sealed class Flourish : Component
{
    private const float OnePlace = 1;

    private static (Vector3 Place, long Frame) _last;

    public List<SceneObject> parts = [];

    protected override void OnStart()
    {
        if (_last.Frame != Stage.Frame || Vector3.Distance(_last.Place, SceneObject.Position) > OnePlace)
        {
            _last = (SceneObject.Position, Stage.Frame);
            return;
        }

        foreach (var part in parts)
            part.Active = false;
    }

    internal static void Reset() => _last = default;
}
