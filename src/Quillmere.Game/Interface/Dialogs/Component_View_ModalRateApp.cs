/*
 * Offers three answers to a rating request: yes opens the store page, no declines, and later
 * postpones. Yes and no also hide the rate button on the world map, while later leaves it. The
 * reward label is written whenever the dialog is enabled, the dragon icon only if none is there
 * yet.
 */
using Quillmere.Analytics.Vendors;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Market;

namespace Quillmere.Interface;

/// <summary>Asks the player to rate the game in its store.</summary>
public sealed class Component_View_ModalRateApp : ClosingDialog
{
    /// <summary>Gems that it shows. Nothing here grants them.</summary>
    public const int k_RATE_REWARD = 55;

    private const int MostPostponements = 10;

    public Component_View_DrawnObjectIcon m_dragonIcon = null!;
    public Label m_rewardAmountLabel = null!;

    public void Show() => FadeIn();

    public void Event_Button_Yes()
    {
        HideRateButton();
        Hide();
        ShopsManager.instance?.MarketManager.OpenVotePage();
        // Offline, the player gets no thanks and is not recorded as having rated, though the
        // dialog and the rate button are already hidden.
        if (!Device.Current.IsOnline)
            return;

        Notices.Tell("Script/Dialog_Rate_Success_Title", "Script/Dialog_Rate_Success_Body");
        WorldMap_UIEventHandler.RateInGameBool = true;
        Preferences.Current.SetInt("IsUserRated", 1);
    }

    public void Event_Button_No()
    {
        HideRateButton();
        RatingPrompt.Current.Declined();
        Track.RatingPopUp_Never();
        Hide();
    }

    public void Event_Button_RemindMe()
    {
        RatingPrompt.Current.RemindLater();
        Track.RatingPopUp_RemindMe();
        Hide();
    }

    /// <summary>
    /// Closing without an answer counts as asking to be reminded.
    /// </summary>
    public void Event_CloseBoxPressed() => Event_Button_RemindMe();

    protected override void OnEnable() => m_rewardAmountLabel.Text = "+" + Digits.Of(k_RATE_REWARD);

    protected override void OnStart()
    {
        if (!m_dragonIcon.HasDrawnObject)
            DrawnObject.CreateIcon_ForView(PrefabDB.kPrefabName_DragonCrimson1, m_dragonIcon, anchorToBottomOfBounds: false);
        // A stored count of 9 still allows later requests, 10 does not. It is read once at the
        // start, before this dialog is answered.
        Track.RateAllowed = Preferences.Current.GetInt("RateLaterCount") < MostPostponements;
    }

    private static void HideRateButton()
    {
        // Instance is used only once Exists confirms the screen; otherwise the answer goes on and
        // the game state is reported.
        if (WorldMap_UIEventHandler.Exists) // also while the clouds close over it
            WorldMap_UIEventHandler.Instance.HideRateButton();
        else
            ErrorSink.Report($"The rate button is on the world map, but the game is in the state {Game.GameState}.");
    }
}
