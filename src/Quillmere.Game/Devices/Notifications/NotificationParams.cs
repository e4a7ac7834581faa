using Quillmere.Engine;

namespace Quillmere.Devices;

/// <summary>A notification with a look and sound of its own.</summary>
public sealed class NotificationParams
{
    public string CallbackData = "";
    public int Id;

    /// <summary>In milliseconds.</summary>
    public long Delay;

    public string Title = "";
    public string Message = "";
    public string Ticker = "";
    public bool Sound = true;
    public bool Vibrate = true;
    public bool Light = true;
    public NotificationIcon SmallIcon;
    public Colour SmallIconColor;
    public string EngineClass = "";
    public string LargeIcon = "";
}
