using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Online;

/// <summary>Shows whose account this is. The device doesn't know the password, so dots stand for it.</summary>
public sealed class Modal_ShowAccount : Component
{
    public TextField _nameInputField = null!;
    public TextField _passwordInpoutField = null!;

    public void Show()
    {
        SceneObject.Active = true;
        (_nameInputField.Text, _passwordInpoutField.Text) = (LoginManager.UserName, Modal_Login.getPassword(8));
    }

    public void Hide() => SceneObject.Active = false;
}
