using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Interface;

/// <summary>The pictures that live events name as their icon and teaser. For an unknown name the first one stands in.</summary>
public sealed class BundleImage : Component
{
    public Picture[] _sps = [];
    public Picture[] _textureTeasers = [];

    private static BundleImage? _instance;

    /// <summary>It lies on the root of the game, and so outlives all scenes.</summary>
    public static BundleImage? Instance => _instance.OrNone();

    public Picture GetImages(int index) => _sps[index];

    public Picture? GetImages(string name) => Find(_sps, name);

    public Picture? GetImagesTeaser(string name) => Find(_textureTeasers, name);

    internal static void Reset() => _instance = null;

    protected override void OnCreate() => _instance = this;

    private static Picture? Find(Picture[] pictures, string name) =>
        Array.Find(pictures, picture => picture.Name == name) ?? pictures.FirstOrDefault();
}
