using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Network;
using Quillmere.Engine.Widgets;
using Quillmere.Online;

namespace Quillmere.Social;

/// <summary>A player's portrait: one of the twelve that are built in, or a picture from the web.</summary>
public sealed class Component_View_CampProfilePic : Component
{
    private const string Usual = "Profile_picture_9";
    private const int MostBytes = 1 << 20;

    /// <summary>Where the picture goes; without it, to <see cref="spriteRenderer"/> in the world.</summary>
    public Image? ProfilePicture;

    public SpriteRenderer? spriteRenderer;
    public SceneObject? Highlight;

    /// <summary>Lies around a picture that is not built in.</summary>
    public SceneObject? FbFrame;

    private Action<Picture?, string>? _onProfilePicClicked;
    private string _pictureUrl = Usual;
    private bool _waitingToLoadPicture;
    private Picture? _sprite;

    /// <summary>From the web, and from where: a list fills its rows anew each minute.</summary>
    private (string Address, Picture Picture)? _photo;

    public static IReadOnlyList<string> BuiltIn { get; } = [.. Enumerable.Range(1, 12).Select(static n => $"Profile_picture_{n}")];

    protected override void OnStep()
    {
        // A list has many more rows than it shows, and each address learns who asks.
        if (_waitingToLoadPicture && !ClipArea.Shows(SceneObject, new Vector2(SceneObject.Position.X, SceneObject.Position.Y)))
            return;

        if (_waitingToLoadPicture)
            Errand.Start(Download(_pictureUrl));
        (_waitingToLoadPicture, Enabled) = (false, false);
    }

    /// <summary>Other players name the picture, so no other drawing of the game can be had through it.</summary>
    public void Init(string? pictureUrl, Action<Picture?, string>? OnProfilePicClicked = null)
    {
        (_onProfilePicClicked, _pictureUrl) = (OnProfilePicClicked, string.IsNullOrEmpty(pictureUrl) ? Usual : pictureUrl);
        var isBuiltIn = BuiltIn.Contains(_pictureUrl);
        _sprite = isBuiltIn ? Picture.Get(Stage.Content, _pictureUrl) : null;
        var photo = _photo is { } known && known.Address == _pictureUrl ? known.Picture : null;
        Show(_sprite ?? photo ?? Picture.Get(Stage.Content, Usual));
        Enabled = _waitingToLoadPicture = !isBuiltIn && photo is null;
        FbFrame?.Active = !isBuiltIn;
    }

    /// <summary>It hears one tap.</summary>
    public void SetCallback(Action<Picture?, string>? OnProfilePicClicked) => _onProfilePicClicked = OnProfilePicClicked;

    public void SetIsActive(bool isActive) => Highlight?.Active = isActive;

    public void OnPictureClicked()
    {
        if (_onProfilePicClicked is not { } clicked)
            return;

        _onProfilePicClicked = null;
        SetIsActive(true);
        clicked(_sprite, _pictureUrl);
    }

    private void Show(Picture picture)
    {
        if (ProfilePicture is not null)
        {
            ProfilePicture.Picture = picture;
        }
        else if (spriteRenderer is not null)
        {
            // Half a unit wide.
            (spriteRenderer.Picture, spriteRenderer.PixelsPerUnit, spriteRenderer.Pivot) = (picture, 2 * picture.Size.X, new(0.5f));
        }
    }

    private static bool IsOnOurServer(Uri place) =>
        Uri.TryCreate(NetworkService.Config?.Server, UriKind.Absolute, out var server) && server.Authority == place.Authority;

    /// <summary>Another player wrote the address. One in the player's own network could be anything, such as the router's switch.</summary>
    private async Task Download(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var place) || place.Scheme is not ("http" or "https"))
            return;

        var answer = await Http.Current.Send(new HttpRequest(address)
        {
            MostBytes = MostBytes,
            StaysPublic = !IsOnOurServer(place),
        });
        if (answer.IsSuccess && this.IsAlive() && address == _pictureUrl && Stage.Content.Pictures.FromPhoto(answer.Body) is { } photo)
        {
            _photo = (address, photo);
            Show(photo);
        }
    }
}
