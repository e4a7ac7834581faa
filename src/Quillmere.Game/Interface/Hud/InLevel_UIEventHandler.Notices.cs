using Quillmere.Engine;

namespace Quillmere.Interface;

// What the player is told on coming home.
public sealed partial class InLevel_UIEventHandler
{
    [Pending]
    private static void StartModerationCheck() { }

    [Pending]
    private static void OfferHype() { }
}
