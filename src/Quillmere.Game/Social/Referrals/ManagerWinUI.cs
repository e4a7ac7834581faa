/*
 * Runs the buttons at the end of a won level. UI_Ok sets the static Win_UI_Ok and lets the level
 * go on, but only while both panels of the sharing manager are closed. Each new instance lowers
 * the flag again, so it speaks of the latest win only.
 */
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Online;

namespace Quillmere.Social;

/// <summary>The button that ends the tally of a win, and the one beside it that shares the game.</summary>
public sealed class ManagerWinUI : Component
{
    public RefralManager refrall = null!;
    public SceneObject shareButton = null!;

    private float _secondsSinceUpdate;

    public static bool Win_UI_Ok { get; private set; }

    protected override void OnCreate()
    {
        Win_UI_Ok = false;
        shareButton.Active = LoginManager.HasServer;
        LoginManager.Update();
    }

    protected override void OnLateStep()
    {
        // Adds up frame times until they pass one second: at 0.4 seconds a frame, the third frame
        // (1.2) gets through, and the sum restarts from zero.
        if ((_secondsSinceUpdate += Stage.Clock.Delta) <= 1)
            return;

        _secondsSinceUpdate = 0;
        LoginManager.Update();
    }

    public void UI_Ok()
    {
        if (!refrall.isActiveFalse())
            return;

        Win_UI_Ok = true;
        Game.Instance?.CurrentLevel?.ForceUpdate_Complete_Points_WaitForContinueTap();
    }

    public void ShowRefral() => refrall.Show();

    public void ShowIntroduction() => refrall.ShowBeforRefral();

    internal static void Reset() => Win_UI_Ok = false;
}
