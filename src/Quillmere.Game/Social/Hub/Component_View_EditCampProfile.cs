/*
 * Fills a dialog with the player's camp name and built-in portraits, and sends the chosen pair to
 * LoginManager on saving. InitFromDefinition has to run first, because it builds the map from
 * picture name to portrait that OnProfilePicChanged reads. One portrait is marked at a time, and
 * _pictureUrl names it. A save ends in Saved or Failed, and each puts another popup in place of
 * the editor; the notice after a success carries OnExitClicked, which leads back to the friend
 * hub.
 */
using System.Linq;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Online;

namespace Quillmere.Social;

/// <summary>Lets the player name their camp and pick a portrait.</summary>
public sealed class Component_View_EditCampProfile : ClosingDialog, IModalDialog
{
    public TextField CampNameInput = null!;
    public List<Component_View_CampProfilePic> ProfilePics = [];
    public SceneObject Spinner = null!;

    private Dictionary<string, Component_View_CampProfilePic> _urlToPictureDictionary = [];
    private string _pictureUrl = "";

    private static AudioManager Audio => AudioManager.Instance;

    public static bool IsValidCampName(string newCampName) => AccountForm.IsValidCampName(newCampName);

    public static int GetCampScore() => LoginManager.GetCampScore();

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        var names = Component_View_CampProfilePic.BuiltIn;
        (CampNameInput.Limit, CampNameInput.Text) = (16, LoginManager.CampName);
        // A stored picture that is not among the built-in names falls back to the first, so the
        // selection starts on a name that can be looked up.
        _pictureUrl = names.Contains(LoginManager.PictureProfile) ? LoginManager.PictureProfile : names[0];
        // Pairs by position and stops at the shorter list, so the order of ProfilePics decides
        // which portrait shows which picture.
        _urlToPictureDictionary = names.Zip(ProfilePics).ToDictionary();
        foreach (var (name, portrait) in _urlToPictureDictionary)
        {
            portrait.Init(name, OnProfilePicChanged);
            portrait.SetIsActive(name == _pictureUrl);
        }
    }

    public void OnProfilePicChanged(Picture? sprite, string pictureUrl)
    {
        if (pictureUrl == _pictureUrl)
            return;

        Audio.Play(Audio.SFX_Friend_Profile_SelectPortrait);
        _urlToPictureDictionary[_pictureUrl].SetIsActive(false);
        _urlToPictureDictionary[_pictureUrl].SetCallback(OnProfilePicChanged); // the player may come back to it
        // The assignment inside the index comes after the old portrait was switched off, since the
        // two lines above still need the old name.
        _urlToPictureDictionary[_pictureUrl = pictureUrl].SetIsActive(true);
    }

    public void OnCampProfileSaveClicked()
    {
        // Trim only reaches the ends, so line breaks within are taken out separately: " Red\nFox "
        // becomes "RedFox". The cleaned name is both checked and sent.
        var name = CampNameInput.Text.Trim().Replace("\n", "");
        if (!IsValidCampName(name))
        {
            Audio.Play(Audio.SFX_Friend_Profile_ProfanityFound);
            Notices.Tell("Script/Setting_Edit_Profile_Title", "Script/String_Not_Valid");
        }
        else if (!Spinner.Active)
        {
            // The spinner is also the lock: while it is active, another click on save sends
            // nothing.
            Spinner.Active = true;
            LoginManager.SendProfile(name, _pictureUrl, Saved, Failed);
        }
    }

    public void OnExitClicked()
    {
        // The notice after a save calls this too, when the editor may already be gone, so only the
        // hiding depends on it.
        if (this.IsAlive())
            Hide();
        PopupManager.RemoveList();
        FriendManager.ShowFriendHub();
    }

    // Both take the place of the editor, so they stay away when the player has left it.

    private void Saved()
    {
        if (!this.IsAlive())
            return;

        Audio.Play(Audio.SFX_Friend_Profile_Save);
        var notice = ModalGeneric1ButtonDefinition.Presets.Simple1Button(
            ScriptLocalization.Get("Script/Setting_Edit_Profile_Title"),
            ScriptLocalization.Fill("Script/Settings_Change_Confirmation", PlayerText.ForMarkup(LoginManager.CampName)));
        PopupManager.Show(notice.SetCallbacks(confirmCallback: null, OnExitClicked), PopupAdditionMode.REPLACE);
    }

    private void Failed()
    {
        if (this.IsAlive())
            FriendManager.ShowError(header: "", LoginManager.IsAvailable, PopupAdditionMode.REPLACE);
    }
}
