using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Social;

/// <summary>The button that ends the tally of a win. Sharing the game from there is still to come.</summary>
[Pending]
public sealed class ManagerWinUI : Component
{
    public static bool Win_UI_Ok { get; private set; }

    public void UI_Ok()
    {
        Win_UI_Ok = true;
        Game.Instance?.CurrentLevel?.ForceUpdate_Complete_Points_WaitForContinueTap();
    }

    internal static void Reset() => Win_UI_Ok = false;

    protected override void OnCreate() => Win_UI_Ok = false;
}
