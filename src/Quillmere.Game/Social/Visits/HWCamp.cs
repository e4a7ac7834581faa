/*
 * Runs a visit to another player's camp. LoadCamp keeps the host and the downloaded camp, fills
 * the labels, builds land, things and dragons, sets up the camera and then enables the component,
 * which OnCreate had switched off; from then on OnStep listens for the back button.
 * Game.InCampOther is true from OnCreate until OnDestroy.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.Social;

/// <summary>Shows the camp of a friend. It can be looked at and nothing else: nothing in it is played or saved.</summary>
public sealed partial class HWCamp : Component
{
    public Component_View_CampProfilePic photoImage = null!;
    public Label nameLabel = null!;
    public Label dragonPowerLabel = null!;
    public Label starsLabel = null!;
    public Label scoreLabel = null!;
    public SceneObject inviteButton = null!;
    public SceneObject inviteSent = null!;

    public static HWIsometric iso => HWIsometric.OfCamps;

    public HWUserModel user { get; private set; } = new();

    public HWFriendCamp friendCampData { get; private set; } = null!;

    protected override void OnCreate() => (Enabled, Game.InCampOther) = (false, true);

    protected override void OnStep()
    {
        // While a handler of the back button is showing, the press is left to it.
        if (Game.AndroidBackButtonOrESCPressed && Game.NumAndroidBackButtonHandlersShowing == 0)
            QuitCamp();
    }

    protected override void OnDestroy() => (Component_View_FriendHub.RefreshOtherSeance, Game.InCampOther) = (true, false);

    public static void StartMusic() => MusicManager.Instance.StartTrack();

    public void QuitCamp()
    {
        Game.Instance?.Request_LoadHome(fallbackToWorld: true); // a visit may begin on the map, before the player has a camp
        MusicManager.Instance.StopTrack();
        StartMusic();
    }

    /// <summary>
    /// A is positive and B negative, so the left edge is at cell (0, size.y) and the right edge at
    /// (size.x, 0); C and D are positive, so height grows from (0, 0) to (size.x, size.y). Ten by
    /// ten cells give x from about -5.0 to 12.0 and y from 0 to about 8.7.
    /// </summary>
    public static Bounds GetBounds(HWIndex size)
    {
        const float AnyDepth = 999999;
        return new Bounds(
            new Vector3(iso.GetPosition2D(0, size.y).X, iso.GetPosition2D(0, 0).Y, -AnyDepth / 2),
            new Vector3(iso.GetPosition2D(size.x, 0).X, iso.GetPosition2D(size.x, size.y).Y, AnyDepth / 2));
    }

    public void LoadCamp(HWUserModel i_user, HWFriendCamp i_campData)
    {
        (user, friendCampData) = (i_user, i_campData);
        ShowHost();
        BuildLand();
        BuildThings();
        BuildDragons();
        SetUpCamera();
        Enabled = true;
        MusicManager.Instance.StopTrack();
        Stage.Motions.Call(SceneObject, afterSeconds: 2, StartMusic);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_Moon_RewardObtained);
    }

    /// <summary>
    /// The button goes before the request starts, so it can't be pressed again while the answer is
    /// awaited.
    /// </summary>
    public void InviteFriendFromCamp()
    {
        (inviteButton.Active, inviteSent.Active) = (false, true);
        FriendManager.InviteFriend(
            FriendManager.GetMyUserModel(), user,
            static () => AudioManager.Instance.Play(AudioManager.Instance.SFX_Friend_AddFriend), Failed);

        void Failed()
        {
            // The answer may come after the visitor has left and the camp is gone.
            if (!this.IsAlive())
                return;

            FriendManager.ShowError(ScriptLocalization.Get("Error"), LoginManager.IsAvailable);
            // A host who is a Friend gets neither the button nor the mark.
            OfferInvitation(user is not HWUserModel.Friend);
        }
    }

    private void ShowHost()
    {
        // The user name stands in for a camp name that is null, not for an empty one. A score of 0
        // hides its label.
        nameLabel.ShowName(user.CampName ?? user.UserName);
        (scoreLabel.Text, scoreLabel.SceneObject.Active) = (Digits.Of(user.Score), user.Score != 0);
        (starsLabel.Text, dragonPowerLabel.Text) = (Digits.Of(user.StarCount), Digits.Of(user.DragonPower));
        photoImage.Init(user.ProfilePicUrl);
        OfferInvitation(LoginManager.IsAvailable);
    }

    /// <summary>The mark of an invitation that was sent takes the place of the button.</summary>
    private void OfferInvitation(bool offered)
    {
        // Set before the button, whose state is read from it.
        inviteSent.Active = offered && FriendManager.HasInviteBeenSent(user);
        inviteButton.Active = offered && !inviteSent.Active;
    }

    private void SetUpCamera()
    {
        // Stands before the early return, so that it holds without a camera, too.
        InputManager.allowDrag = false;
        if (CameraManager.Instance is not { } camera)
            return;

        camera.InitFromSaveData(new SaveData_Camera { m_position = new Vector3(7.10374f, 12.29979f, -10), m_orthographicSize = 8.104266f });
        (camera.zoomMin, camera.zoomMax, camera.bounds) =
            (CameraManager.Nearest, CameraManager.Furthest, GetBounds(ground.dimensions));
        // The starting place and size were set before the limits, so they are brought within them
        // here.
        camera.CheckForZoom();
        camera.StayInBounds();
    }
}
