using Quillmere.Devices;

namespace Quillmere.Services;

public static class HWNativeShare
{
    /// <summary>Lets the player send a text to somebody: it begins a mail with it.</summary>
    public static void Share(string text) => Device.Current.Open($"mailto:?body={Uri.EscapeDataString(text)}");
}
