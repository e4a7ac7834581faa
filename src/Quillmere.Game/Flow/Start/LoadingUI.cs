using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Flow;

/// <summary>Fits what stands in the middle of the loading picture to the shape of the screen.</summary>
public sealed class LoadingUI : Component
{
    public AspectRatio _default = new();

    /// <summary>For screens that are less wide than the usual ones.</summary>
    public AspectRatio _fatRatio = new();

    private int _screenSeen = -1;

    protected override void OnStep()
    {
        if (_screenSeen == Stage.Screen.Version)
            return;

        _screenSeen = Stage.Screen.Version;
        var aspect = Stage.Screen.Aspect;
        var shape = aspect < _default.aspect ? _fatRatio : _default;
        var scale = MathF.Pow(aspect / shape.aspect, 1 - shape.canvasScalerMatch);
        SceneObject.LocalScale = new Vector3(scale, scale, 1);
    }

    /// <summary>A shape of the screen, and how the picture follows it.</summary>
    public sealed class AspectRatio
    {
        /// <summary>Width by height.</summary>
        public float aspect = 16 / 9f;

        /// <summary>0 grows with the width of the screen, 1 with its height.</summary>
        public float canvasScalerMatch = 1;
    }
}
