/*
 * Collects the data for a new account, checks them and passes them to LoginManager, which gets
 * HideForce and Hide_spinner as callbacks. An active _spinner marks a registration under way and
 * blocks both a second one and the choice of a picture. For that choice the form deactivates
 * itself and opens SelectProfilePicture, whose two callbacks, for a pick and for leaving without
 * one, activate it again.
 */
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Social;

namespace Quillmere.Online;

/// <summary>Makes a new account.</summary>
public sealed class Modal_Register : AccountForm
{
    public TextField _nameInputField = null!;
    public TextField _passwordInpoutField = null!;
    public TextField _repeatPasswordInpoutField = null!;

    /// <summary>The e-mail address.</summary>
    public TextField _tellEmail = null!;

    /// <summary>The phone number, which may stay empty.</summary>
    public TextField _tellInpoutField = null!;

    public SceneObject _spinner = null!;
    public Component_View_CampProfilePic _uI2DSprite = null!;
    public Modal_Login? _loginSceen;
    public SelectProfilePicture? _selectProfilePicture;

    /// <summary>
    /// Outlives Show, which clears only the text fields, so a picture once picked stays.
    /// SelectProfilePicture builds its names from index + 1, which makes this one the entry at
    /// index 8.
    /// </summary>
    private string _pictureName = "Profile_picture_9";

    /// <summary>
    /// A spinner left on would block the form, so it goes off whenever the form is enabled.
    /// </summary>
    protected override void OnEnable() => Hide_spinner();

    public void Show()
    {
        SceneObject.Active = true;
        _nameInputField.Text = _passwordInpoutField.Text = _repeatPasswordInpoutField.Text = _tellEmail.Text = _tellInpoutField.Text = "";
        _uI2DSprite.Init(_pictureName, null);
        _nameInputField.TakeFocus();
    }

    /// <summary>Goes back to the log-in.</summary>
    public void Hide()
    {
        HideForce();
        _loginSceen?.SceneObject.Active = true;
    }

    /// <summary>
    /// Closes the form without bringing the log-in back, which is what Hide adds.
    /// </summary>
    public void HideForce()
    {
        if (!this.IsAlive())
            return;

        SceneObject.Active = _spinner.Active = false;
        TurnPage();
    }

    public void Hide_spinner() => _spinner.OrNone()?.Active = false;

    public void OnRegisterButtonClicked()
    {
        if (_spinner.Active || !IsInOrder())
            return;

        _spinner.Active = true;
        LoginManager.TryRegister(
            _nameInputField.Text, _passwordInpoutField.Text, _tellEmail.Text, _tellInpoutField.Text, HideForce, Hide_spinner);
    }

    public void ShowChangeProfilePicture()
    {
        if (_spinner.Active || _selectProfilePicture is null)
            return;

        SceneObject.Active = false;
        _selectProfilePicture.Show(OnSelectPicture, cancelled: () => SceneObject.Active = true);
    }

    public void OnSelectPicture(Picture? sprite, string sname)
    {
        // TryRegister isn't given the picture, so LoginManager has to be told here. The chooser
        // also reads it there to mark the current portrait.
        LoginManager.PictureProfile = _pictureName = sname;
        _selectProfilePicture?.HideForce();
        SceneObject.Active = true;
        _uI2DSprite.Init(sname, null);
    }

    /// <summary>
    /// Stops at the first check that fails: with "abc" and "abd" as passwords the comparison fails
    /// and the e-mail isn't looked at. The phone number isn't checked.
    /// </summary>
    private bool IsInOrder()
    {
        var (name, password, again, email) =
            (_nameInputField.Text, _passwordInpoutField.Text, _repeatPasswordInpoutField.Text, _tellEmail.Text);
        // An empty name fails below without this sound.
        if (IsFilled(name) && !IsValidCampName(name))
            AudioManager.Instance.Play(AudioManager.Instance.SFX_Friend_Profile_ProfanityFound);
        return Holds(IsFilled(name), "FieldUsernameEmpty") && Holds(IsValidCampName(name), "Script/String_Not_Valid")
            && Holds(IsFilled(password), "FieldPasswordEmpty") && Holds(IsFilled(again), "FieldRepeatPasswordEmpty")
            && Holds(password == again, "NotEqualPasswor_RepaetPassword")
            && Holds(email.Length > 0, "EnteremailorTellphone") && Holds(IsEmail(email), "inputEmailOrTellNumber");
    }
}
