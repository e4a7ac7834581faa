/*
 * Lets the player watch a video for energy and shows how the attempt is going. A click on the
 * button opens a question whose callback, Watch, asks AdVideoManager for a video and covers the
 * screen if none began at once. From there VideoBegan lifts the cover, or the timeout lifts it and
 * shows an error. CallBackShowVideo pays the reward; it is static and checks Exists before it
 * touches the instance, because the map may be gone by then.
 */
using Quillmere.Backend.RemoteConfig;
using Quillmere.Devices;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Market.Ads;
using Quillmere.Saves;

namespace Quillmere.Interface;

// Energy for watching a video, a few times a day.
public sealed partial class WorldMap_UIEventHandler
{
    private const string VideoQuestion = "ModalEarnChaliceWithVideo";
    private const string VideoThanks = "ModalGotChaliceWithVideo";

    public SceneObject rewardedVideoButton = null!;

    /// <summary>Pale while no video is ready.</summary>
    public Widget RewardedVideoButtonRoot = null!;

    /// <summary>Covers the screen while a video starts.</summary>
    public SceneObject BlackScreen = null!;

    private Glide? _videoTimeout;
    private bool _hasVideoBegun;

    public static bool IsChaliceFull => !IsChaliceUnderThreshold(Currencies.GetCurrencyAmount(CurrencyID.Energy));

    /// <summary>
    /// Strictly below the cap: with a cap of 30, 29 is under it, while 30 and anything above count
    /// as full.
    /// </summary>
    public static bool IsChaliceUnderThreshold(int amount) => amount < Currencies.CurrencyCaps[CurrencyID.Energy];

    /// <summary>The video was watched to its end. One that began late may have found the player elsewhere.</summary>
    public static void CallBackShowVideo()
    {
        // The reward and the count come before the button update below, which reads both to decide
        // whether the button stays.
        Currencies.Credit(CurrencyID.Energy, EmberfoldAppConfig.RV_CHALICE_REWARD);
        Game.Instance!.player.IncrementRvChaliceCount();
        HWSaveLoad.SaveSoon();
        if (!Exists)
        {
            Attention.WhenFree(static () => PopupManager.Show(VideoThanks, PopupAdditionMode.STACK));
            return;
        }

        PopupManager.Show(VideoThanks, PopupAdditionMode.REPLACE);
        Instance.UpdateRewardedVideoButton();
        Instance.VideoBegan();
    }

    public void UpdateRewardedVideoButton()
    {
        rewardedVideoButton.Active = AdVideoManager.HasHandlers && !IsChaliceFull
            && Game.Instance!.player.rvChaliceWatchCount < EmberfoldAppConfig.RV_CHALICE_DAILY_THRESHOLD;
        // Paleness is separate from visibility: a pale button can still be clicked, and the click
        // then calls PrepareVideos and shows a toast.
        RewardedVideoButtonRoot.Opacity = AdVideoManager.CanShowRewardedVideo() ? 1 : 0.5f;
    }

    public void WatchRewardedVideoButtonClicked()
    {
        if (!Device.Current.IsOnline)
        {
            MessageTavin.Toast("Dialogs/Halloween_Event_Pre_Event_Popup_Desc2");
        }
        else if (AdVideoManager.CanShowRewardedVideo())
        {
            var question = ModalDialogDefinition.Create(VideoQuestion).SetCallbacks(Watch, null);
            PopupManager.Show(question, PopupAdditionMode.STACK);
        }
        else
        {
            AdVideoManager.PrepareVideos();
            MessageTavin.Toast("notAvailable");
        }
    }

    public void VirsualRunWatchRewardedVideoConfirmed()
    {
        if (!Game.InLevelOrHome)
            AdVideoManager.ShowVideo(onFailed: null, handlerName: "");
        BlackScreen.Active = false;
    }

    public void RunWatchRewardedVideoConfirmed()
    {
        // A timeout left from an earlier attempt would otherwise show its error during this one.
        _videoTimeout?.Stop();
        VirsualRunWatchRewardedVideoConfirmed();
    }

    /// <summary>Gives up after a while if no video comes.</summary>
    public void ShowBlackScreen()
    {
        const float Patience = 5;
        BlackScreen.Active = true;
        _videoTimeout?.Stop();
        _videoTimeout = Stage.Motions.Call(SceneObject, Patience, () =>
        {
            BlackScreen.Active = false;
            Notices.Tell("Error", "notAvailable", PopupAdditionMode.REPLACE);
        });
    }

    /// <summary>Nobody waits for it any more, however long it is.</summary>
    public void VideoBegan()
    {
        _hasVideoBegun = true;
        _videoTimeout?.Stop();
        BlackScreen.Active = false;
    }

    private void Watch()
    {
        // Cleared before the request, because VideoBegan can run inside it. Clearing it afterwards
        // would lose that signal, and the screen would be covered for 5 seconds and then show an
        // error.
        _hasVideoBegun = false;
        RunWatchRewardedVideoConfirmed();
        if (!_hasVideoBegun) // some begin at once
            ShowBlackScreen();
    }
}
