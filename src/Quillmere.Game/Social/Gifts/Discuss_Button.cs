/*
 * Opens the support dialog on one press and the maker's discussion page on another.
 */
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Online;
using Quillmere.Services;

namespace Quillmere.Social;

/// <summary>Leads to support, and to where players talk about the game.</summary>
public sealed class Discuss_Button : Singleton<Discuss_Button>
{
    public SceneObject? ButtonContainerObj;
    public SceneObject? forumButton;

    /// <summary>
    /// Discuss_Confirmed builds its address on the site, so without one the forum button is hidden.
    /// </summary>
    protected override void OnStart() => forumButton?.Active = ServiceSettings.Current.MakerSite.Length > 0;

    public void Event_Pressed() => ServerCvlManager.ShowDialogSupport();

    public void Discuss_Confirmed() => Device.Current.Open($"{ServiceSettings.Current.MakerSite}/discuss.html");
}
