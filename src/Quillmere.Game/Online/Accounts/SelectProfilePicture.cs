using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Interface;
using Quillmere.Social;

namespace Quillmere.Online;

/// <summary>Twelve portraits, of which the player picks one.</summary>
public sealed class SelectProfilePicture : Component
{
    public List<Component_View_CampProfilePic> _component_View_CampProfilePics = [];

    private Action? _cancelled;

    protected override void OnCreate() => Get<Component_View_CloseWithExternalTap>()?.Event_ToCallWhenHideIsActivated = Cancel;

    /// <param name="callback">Hears the picture and its name, and closes the chooser.</param>
    /// <param name="cancelled">Is called when the player leaves without one.</param>
    public void Show(Action<Picture?, string> callback, Action? cancelled = null)
    {
        (_cancelled, SceneObject.Active) = (cancelled, true);
        for (var i = 0; i < _component_View_CampProfilePics.Count; i++)
        {
            var name = $"Profile_picture_{i + 1}";
            _component_View_CampProfilePics[i].Init(name, callback);
            _component_View_CampProfilePics[i].SetIsActive(name == LoginManager.PictureProfile);
        }
    }

    public void HideForce() => SceneObject.Active = false;

    public void Cancel()
    {
        HideForce();
        _cancelled?.Invoke();
    }
}
