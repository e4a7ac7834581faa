/*
 * Builds a small overlapping row of framed portraits and slides it apart or together on each tap.
 * Init can be called again, since it destroys the earlier pictures and returns to the collapsed
 * state. All positions are local and come from a distance multiplied by the index, so the first
 * picture stays where it is.
 */
using System.Linq;
using System.Numerics;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;

namespace Quillmere.Social;

/// <summary>The pictures of up to three friends at a place on the world map. A tap spreads them apart.</summary>
public sealed class Component_View_FriendNode : Component
{
    private const int MostFriends = 3;

    /// <summary>A frame on its root, and a portrait at or below it.</summary>
    public Template frame = null!;

    /// <summary>Taps reach it as a widget, not through the map.</summary>
    public bool enableViewInput;

    /// <summary>
    /// Step between neighbours: three pictures stand at 0, 8 and 16.
    /// </summary>
    public float collapsedDistance = 8;
    /// <summary>
    /// Added to the collapsed step and not used in its place: 8 + 35 spreads three pictures to 0,
    /// 43 and 86.
    /// </summary>
    public float expandedDistance = 35;

    private bool _isExpanded;

    public List<SceneObject> profilePics { get; } = [];

    public void Init(IEnumerable<string> urls)
    {
        profilePics.ForEach(static old => old.Destroy());
        profilePics.Clear();
        _isExpanded = false;
        foreach (var (i, url) in urls.Take(MostFriends).Index())
        {
            var framed = frame.Create(SceneObject);
            (framed.LocalPosition, framed.LocalScale) = (GetLocalPicturePositionAtIndex(i), Vector3.One);
            var portrait = framed.FindBelow<Component_View_CampProfilePic>()!;
            portrait.Init(url);
            // A frame is either a widget with a depth or a sprite with a sorting order. Both get
            // the same numbers: 0 and -1 for the first frame and portrait, -2 and -3 for the next,
            // so no portrait falls between the parts of another pair.
            if (framed.Get<Image>() is { } border)
                (border.Depth, portrait.ProfilePicture!.Depth) = (-2 * i, -2 * i - 1);
            else
                (framed.Get<SpriteRenderer>()!.SortingOrder, portrait.spriteRenderer!.SortingOrder) = (-2 * i, -2 * i - 1);
            profilePics.Add(framed);
        }
    }

    public void OnNodeTapped()
    {
        // A single picture has nothing to move away from, so the tap has no sound either.
        if (profilePics.Count == 1)
            return;

        if (_isExpanded)
            CollapsePictures();
        else
            ExpandPictures();
        // Flipped after the branch, which needs to know how the pictures stand now.
        _isExpanded = !_isExpanded;
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Friend_MapToggleGroupExpand);
    }

    public void ExpandPictures() => Spread(collapsedDistance + expandedDistance);

    public void CollapsePictures() => Spread(collapsedDistance);

    public Vector3 GetLocalPicturePositionAtIndex(int i) => new(collapsedDistance * i, 0, 0);

    private void Spread(float distance)
    {
        foreach (var (i, picture) in profilePics.Index())
            Stage.Motions.MoveTo(picture, new Vector3(distance * i, 0, 0), new Pace(0.3f, Ease.OutBack) { Local = true });
    }
}
