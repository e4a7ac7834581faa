/*
 * Takes one screenshot as a routine that starts with the component and ends by destroying it. It
 * hides the clutter and stops the clock, waits for the end of the frame so that the picture is
 * drawn without those parts, saves it, and then undoes both changes.
 */
using System.IO;
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Social;

namespace Quillmere.DevTools;

/// <summary>Stops the time, hides what a store's picture shouldn't show, leaves a picture in the data folder, and goes.</summary>
public sealed class ScreenshotSetCapture : Component
{
    public static string Folder => Path.Combine(DataFolder.Path, "Screenshots");

    protected override void OnStart() => StartRoutine(Capture());

    private IEnumerator<Wait> Capture()
    {
        // The list must be made before anything is hidden: the filter is lazy and would find no
        // active part later. Parts that were already inactive stay out of it, so they aren't
        // switched on at the end.
        var hidden = Clutter().OfType<SceneObject>().Where(static part => part.Active).ToList();
        hidden.ForEach(static part => part.Active = false);
        Stage.Clock.Scale = 0;
        yield return Wait.EndOfFrame;

        var (width, height) = (Stage.Screen.Width, Stage.Screen.Height);
        using (var picture = Snapshot.Of(Stage, width, height))
            picture.Save(Path.Combine(Folder, $"{Stage.Clock.UtcNow.Ticks}-{width}x{height}.png"));
        Stage.Clock.Scale = 1;
        hidden.ForEach(static part => part.Active = true);
        Destroy();
    }

    private static SceneObject?[] Clutter()
    {
        var hud = Game.InLevelOrHome ? InLevel_UIEventHandler.Instance : null;
        var discuss = Stage.Current.Find<Discuss_Button>()?.ButtonContainerObj;
        // Entries are null where there is no HUD or no discuss button; Capture drops them with
        // OfType.
        return [hud?.DiscoveryHudButton.SceneObject, hud?.ScoreLabel.SceneObject, hud?.ScrollLockButton.SceneObject, discuss];
    }
}
