using Quillmere.Behaviours;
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

    /// <param name="tomeTipObjectComponent">The thing on the board that tells it, if any.</param>
    /// <param name="tipRequestedManuallyByPlayer">Then it shows though tips are switched off.</param>
    /// <param name="showCinematic">With the camera movement that goes with it.</param>
    [Pending]
    public bool Show(Component_TomeTipObj? tomeTipObjectComponent, bool tipRequestedManuallyByPlayer = false, bool showCinematic = true) => false;
}
