using Quillmere.Engine;
using Quillmere.Engine.Drawing;

namespace Quillmere.Social;

/// <summary>The portrait of a player.</summary>
[Pending]
public sealed class Component_View_CampProfilePic : Component
{
    private Action<Picture?, string>? _clicked;
    private string _name = "";

    public void Init(string pictureUrl, Action<Picture?, string>? OnProfilePicClicked) => (_name, _clicked) = (pictureUrl, OnProfilePicClicked);

    public void SetIsActive(bool isActive) { }

    public void OnPictureClicked() => _clicked?.Invoke(null, _name);
}
