using Quillmere.Engine;

namespace Quillmere.Interface;

public sealed partial class TomeTip
{
    /// <summary>Tells the tip of that id, if it is due.</summary>
    [Pending]
    public static bool ShowDialog(string id) => false;

    [Pending]
    public static bool ShowGameTip(GameTipTypeID tipID) => false;

    [Pending]
    public static bool ShowGameTip(string id) => false;
}
