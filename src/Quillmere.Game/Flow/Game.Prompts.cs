using Quillmere.Engine;

namespace Quillmere.Flow;

// Questions that come on the world map after a win.
public sealed partial class Game
{
    /// <returns>True when the question was due.</returns>
    [Pending]
    public bool TryShowRatingDialog() => false;

    [Pending]
    public void TryAskForNotificationPermission() { }
}
