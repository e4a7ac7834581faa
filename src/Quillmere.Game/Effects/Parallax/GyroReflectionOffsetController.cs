/*
 * Keeps the tiled images of a set of frames and, while the gyroscope is on, shifts their offsets
 * against the device's movement in each step.
 */
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Effects;

/// <summary>Slides the reflection on framed pictures while the device is turned.</summary>
public sealed class GyroReflectionOffsetController : GyroscopeEffect
{
    private const float SharePerUnit = 0.02f;

    public TiledImage?[] gyroTextures { get; private set; } = [];

    protected override void OnStep()
    {
        if (Gyroscope is { IsOn: true })
            UpdateGyroTextures();
    }

    /// <summary>
    /// Replaces the whole array. A frame without a TiledImage leaves a null in it, which
    /// UpdateGyroTextures passes over.
    /// </summary>
    public void InitTextures(IEnumerable<SceneObject> frameObjects) =>
        gyroTextures = [.. frameObjects.Select(static frame => frame.Get<TiledImage>())];

    public void UpdateGyroTextures()
    {
        foreach (var texture in gyroTextures)
            if (texture is { IsLive: true })
                texture.Offset -= Movement * SharePerUnit;
    }
}
