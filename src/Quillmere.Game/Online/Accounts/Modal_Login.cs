/*
 * Runs the log-in form and the panel for a lost password. A tap on the log-in button checks the
 * two fields, turns the spinner on and hands name and password to LoginManager, with Hide as the
 * callback. The other path goes from OnForgetPassword through SendEmailForget to HideForget, which
 * LoginManager gets as its callback in turn. The active state of _spinner doubles as the flag for
 * a log-in under way.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Online;

/// <summary>Asks for name and password, and leads to the registration and to the panel for a lost password.</summary>
public sealed class Modal_Login : AccountForm
{
    public TextField _nameInputField = null!;
    public TextField _passwordInpoutField = null!;
    public TextField _forgetPasswordInpoutField = null!;
    public SceneObject _spinner = null!;
    public SceneObject _spinnerForget = null!;
    public SceneObject _buttonRegister = null!;

    /// <summary>What the button says at rest, and while it waits.</summary>
    public List<SceneObject> _loginButtonLabels = [];

    public Component_View_UITransition _forgetPasswordPanel = null!;
    public Modal_Register? register;

    /// <summary>
    /// Gives as many asterisks as count says, so 0 yields an empty text and a negative count
    /// throws.
    /// </summary>
    public static string getPassword(int count) => new('*', count);

    public Component_View_UITransition ForgetPanel() => _forgetPasswordPanel;

    public void Show()
    {
        SceneObject.Active = true;
        ShowWaiting(false);
        _nameInputField.Text = _passwordInpoutField.Text = "";
        _nameInputField.TakeFocus();
        TurnPage();
    }

    public void Hide()
    {
        // LoginManager holds this method as a callback and may answer after the form is gone.
        if (!this.IsAlive())
            return;

        ShowWaiting(false);
        _passwordInpoutField.Text = "";
        SceneObject.Active = _spinnerForget.Active = false;
        TurnPage();
    }

    public void OnLoginButtonClicked()
    {
        var (name, password) = (_nameInputField.Text, _passwordInpoutField.Text);
        // The checks run from left to right and stop at the first that fails, so an empty name is
        // dealt with before an empty password.
        if (_spinner.Active || !Holds(IsFilled(name), "FieldUsernameEmpty") || !Holds(IsFilled(password), "FieldPasswordEmpty"))
            return;

        ShowWaiting(true);
        LoginManager.TryLogin(name, password, tell: "", email: "", Hide);
    }

    public void OnRegisterButtonClicked()
    {
        // Hide also wipes the password. The way back through Modal_Register.Hide only activates
        // this form and doesn't call Show, so the name is still there then.
        Hide();
        register?.Show();
    }

    public void OnForgetPassword()
    {
        SceneObject.Active = true;
        _forgetPasswordPanel.Show();
        _forgetPasswordInpoutField.TakeFocus();
    }

    public void SendEmailForget()
    {
        var address = _forgetPasswordInpoutField.Text;
        if (!Holds(IsFilled(address), "FieldEmailEmpty") || LoginManager.isSendEmailForget
            || !Holds(IsEmail(address), "inputEmailOrTellNumber"))
            return;

        _spinnerForget.Active = true;
        LoginManager.TrySendEmailForgetPassword(tell: "", address, HideForget, isemail: true, SceneObject);
    }

    /// <param name="isemail">Whether a letter or a text message was sent; none when nothing was.</param>
    public void HideForget(bool? isemail)
    {
        if (!this.IsAlive())
            return;

        ShowWaiting(false);
        _spinnerForget.Active = false;
        _forgetPasswordPanel.Hide();
        // With null, or while the form is still active, no notice appears.
        if (isemail is { } byMail && !SceneObject.Active)
            Notices.Tell("Send", byMail ? "Account/SentByMail" : "Account/SentBySms", closed: ComeBack);
        TurnPage();
    }

    private void ComeBack() => this.OrNone()?.SceneObject.Active = true;

    /// <summary>
    /// Label 0 is for rest and label 1 for waiting, so the list needs at least two entries.
    /// </summary>
    private void ShowWaiting(bool isWaiting)
    {
        _spinner.Active = _loginButtonLabels[1].Active = isWaiting;
        _buttonRegister.Active = _loginButtonLabels[0].Active = !isWaiting;
    }
}
