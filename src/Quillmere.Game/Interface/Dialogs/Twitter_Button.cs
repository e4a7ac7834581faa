using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Interface;

/// <summary>Leads to what players post about the game. It hides itself, so only code gets there.</summary>
public sealed class Twitter_Button : Singleton<Twitter_Button>
{
    public const string k_HASHTAG = "#emberfold";

    public SceneObject? ButtonContainerObj;

    public void Twitter_Confirmed()
    {
        if (ServiceSettings.Current.HashtagSearch is { Length: > 0 } search)
            Device.Current.Open(search + Uri.EscapeDataString(k_HASHTAG));
    }

    protected override void OnStart() => ButtonContainerObj?.Active = false;
}
