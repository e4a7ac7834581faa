/*
 * Settles which button gets a spot that three buttons compete for. Three properties ask whether
 * each button wants the spot, GetButtonThatShouldBeShowing turns the answers into one ID, and
 * ShowOnly writes that ID to the Active flags. Nothing is remembered between calls, so a changed
 * wish reaches the screen only when UpdateButtonVisibility is called again.
 */
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine;

namespace Quillmere.Interface;

public enum HUDButtonSharedSpotIDs { NONE, Discovery, Ad, DailyGems }

/// <summary>
/// Decides which of the three buttons that share one spot is shown: gems of the day before a video, that before a discovery.
/// </summary>
public sealed class HUDButtonSpotManager : Singleton<HUDButtonSpotManager>
{
    public bool DailyGemsWantsToShow => DailyPass.HasGemsToCollectToday();

    /// <summary>
    /// False as well when the scene has no such button, since the pattern also fails on null.
    /// </summary>
    public bool AdButtonWantsToShow => HUD_Button_Ad.Instance is { WantsToShow: true };

    public bool DiscoveryButtonWantsToShow => HUD_Button_Discovery.Instance is { WantsToShow: true };

    public SceneObject? DailyGemsButtonObj => Component_View_DailyPassHudButton.DailyPassButtonObj;

    public SceneObject? AdButtonObj => HUD_Button_Ad.AdButtonObj;

    public SceneObject? DiscoveryButtonObj => HUD_Button_Discovery.Instance?.SceneObject;

    /// <summary>
    /// With no gems to collect, but an ad and a discovery both waiting, the result is Ad.
    /// </summary>
    public HUDButtonSharedSpotIDs GetButtonThatShouldBeShowing() =>
        DailyGemsWantsToShow ? HUDButtonSharedSpotIDs.DailyGems
        : AdButtonWantsToShow ? HUDButtonSharedSpotIDs.Ad
        : DiscoveryButtonWantsToShow ? HUDButtonSharedSpotIDs.Discovery
        : HUDButtonSharedSpotIDs.NONE;

    /// <summary>
    /// Asked for NONE, it is true when no button wants the spot.
    /// </summary>
    public bool ShouldShow(HUDButtonSharedSpotIDs buttonID) => GetButtonThatShouldBeShowing() == buttonID;

    public void UpdateButtonVisibility() => ShowOnly(GetButtonThatShouldBeShowing());

    public void HideAll() => ShowOnly(HUDButtonSharedSpotIDs.NONE);

    /// <summary>
    /// Sets all three flags, so the previous button goes as the new one comes. NONE equals none of
    /// the three and hides them all. A button that the scene lacks is skipped.
    /// </summary>
    private void ShowOnly(HUDButtonSharedSpotIDs button)
    {
        DailyGemsButtonObj?.Active = button == HUDButtonSharedSpotIDs.DailyGems;
        AdButtonObj?.Active = button == HUDButtonSharedSpotIDs.Ad;
        DiscoveryButtonObj?.Active = button == HUDButtonSharedSpotIDs.Discovery;
    }
}
