/*
 * Builds a slanted ground from two alternating kinds of piece and restyles the scene object's
 * children for video capture. CreatGrounds makes the pieces and RefreshAll places them through
 * setPosition. Separately, ResaerchColor sorts the children into two lists by colour. ChangeColor
 * and ChangeObject work from those lists, so it must run before them, and again once the children
 * have changed.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;

namespace Quillmere.DevTools;

/// <summary>Lays a chequered ground for store videos, and swaps the colours of what stands on it.</summary>
public sealed class BoardCreatorVideoAds : Component
{
    /// <summary>The first two of each list are the samples themselves.</summary>
    private const int Samples = 2;

    public SceneObject? _cam;
    public float _shak = 0.1f;
    public Template _patern0 = null!;
    public Template _patern1 = null!;
    public int countWidth;
    public float width;
    public int countHight;
    public float hight;
    public float ShibX = 0.65f;
    public float ShibY = 0.38f;

    /// <summary>Whether the next piece of ground is of the second kind.</summary>
    public bool ObjectRequest = true;

    // Two looks, as templates with a picture on their root.
    public Template? _patern01;
    public Template? _patern02;

    private readonly Dictionary<(int Column, int Row), SceneObject> _ground = [];
    private List<SceneObject> _likeFirst = [];
    private List<SceneObject> _likeSecond = [];

    /// <summary>
    /// Cell (0, 0) lies at (-10, 23, 0). A step in i adds width, ShibY and 0.02; a step in j adds
    /// ShibX, -hight and -0.2, which slants the grid.
    /// </summary>
    public Vector3 setPosition(int i, int j) => new(width * i - 10 + ShibX * j, ShibY * i + 23 - hight * j, 0.02f * i - 0.2f * j);

    public void CreatGrounds()
    {
        foreach (var old in _ground.Values)
            old.DestroyNow();
        _ground.Clear();
        for (var i = 0; i < countWidth; i++)
        {
            // This flip comes on top of the one after each piece: with countHight 2 and a start of
            // true, column 0 gets _patern0, _patern1 and column 1 gets _patern1, _patern0.
            ObjectRequest = !ObjectRequest;
            for (var j = 0; j < countHight; j++, ObjectRequest = !ObjectRequest)
                (_ground[(i, j)] = (ObjectRequest ? _patern1 : _patern0).Create(SceneObject)).Active = true;
        }

        RefreshAll();
    }

    /// <summary>
    /// Moves only the pieces already there, so new spacing shows without a rebuild; new counts need
    /// CreatGrounds.
    /// </summary>
    public void RefreshAll()
    {
        foreach (var ((i, j), piece) in _ground)
            piece.LocalPosition = setPosition(i, j);
    }

    public void TweenShak() => Tween.Shake(_cam, new Vector3(_shak), 0.7f);

    /// <summary>Sorts the children by which of the two looks has their colour.</summary>
    public void ResaerchColor() => (_likeFirst, _likeSecond) = (Like(_patern01), Like(_patern02));

    /// <summary>
    /// The lists stay as they were, so a second call gives the same looks again; swapping back
    /// takes a new ResaerchColor first.
    /// </summary>
    public void ChangeColor()
    {
        Dress(_likeFirst, _patern02);
        Dress(_likeSecond, _patern01);
    }

    public void ChangeObject()
    {
        Replace(_likeFirst, _patern01, "inedx");
        Replace(_likeSecond, _patern02, "inedxJ");
    }

    private static SpriteRenderer? LookOf(Template? sample) => sample?.Model.Get<SpriteRenderer>();

    private static void Dress(List<SceneObject> things, Template? sample)
    {
        if (LookOf(sample) is not { } look)
            return;

        foreach (var thing in things.Skip(Samples))
        {
            // Dresses the thing itself and the first child of each of its second to fifth
            // children; parts without a SpriteRenderer drop out.
            var parts = thing.Children.Skip(1).Take(4).SelectMany(static side => side.Children.Take(1)).Prepend(thing);
            foreach (var sprite in parts.Select(static part => part.Get<SpriteRenderer>()).OfType<SpriteRenderer>())
                (sprite.SharedMaterial, sprite.Picture, sprite.Colour) = (look.SharedMaterial, look.Picture, look.Colour);
        }
    }

    private List<SceneObject> Like(Template? sample) =>
        [.. SceneObject.Children.Skip(Samples)
            .Where(child => LookOf(sample) is { } look && child.Get<SpriteRenderer>()?.Colour == look.Colour)];

    private void Replace(List<SceneObject> things, Template? sample, string name)
    {
        for (var i = Samples; i < things.Count && sample is not null; i++)
        {
            // The lists keep objects that an earlier call destroyed, so those are passed over.
            if (!things[i].IsAlive())
                continue;

            var copy = sample.Create(SceneObject);
            (copy.Name, copy.Position) = ($"{name}{i}", things[i].Position);
            things[i].DestroyNow();
        }
    }
}
