using System.Numerics;
using Quillmere.Analytics;
using Quillmere.Engine;
using Quillmere.Interface;

namespace Quillmere.Flow;

/// <summary>Takes the view away from the player for a moment, between two black bars, to show something.</summary>
public sealed partial class HWCinematicController : Component
{
    /// <summary>What lies over the game while something is shown that the player ends.</summary>
    public SceneObject? ScreenTakeoverUI;

    private SceneObject? _takeover;

    /// <summary>Plays a row of the cinematics sheet. The camera still rests, and the rest of the interface stays.</summary>
    [Pending]
    public bool TryStartCinematic(CinematicsData cinematicsData, Action? onCinematicComplete)
    {
        if (cinematicsData.screenTakeoverId.Length == 0)
        {
            StartCustomAnimation(cinematicsData.CustomAnimationId);
            StartRoutine(EndAfter(cinematicsData.CinematicDuration, onCinematicComplete));
            return true;
        }

        if (cinematicsData.screenTakeoverId == "TutorialMerge")
            HWAnalyticsHelper.SendFirstStepsEvent("Level_Start_1", "first_merge", "1");
        _takeover = Globals.CreateFromPrefab(cinematicsData.screenTakeoverId);
        ScreenTakeoverUI?.Active = true;
        return true;
    }

    /// <summary>The player has seen enough.</summary>
    public void OnOKClicked()
    {
        ScreenTakeoverUI?.Active = false;
        _takeover.OrNone()?.Destroy();
        _takeover = null;
    }

    /// <returns>False while another one runs.</returns>
    [Pending]
    public bool TryStartCinematic(Vector3 position, Action? onTransitionComplete, bool shouldMoveCamera = true, float transitionTime = 1, float zoom = 0) => false;

    [Pending]
    public bool TryStartCinematic(SceneObject target, Action? onTransitionComplete, bool shouldMoveCamera = true, float transitionTime = 1, float zoom = 0) => false;

    /// <summary>Some of these scenes are still to come.</summary>
    [Pending]
    public void StartCustomAnimation(string id)
    {
        switch (id)
        {
            case "zeza_return_to_life" when InLevel_UIEventHandler.Exists:
                InLevel_UIEventHandler.Instance.PlayZezaFireworks();
                break;
            case "gaias_garden_animation":
                HWAnalyticsHelper.SendFirstStepsEvent("Level_Start_4", "meet_rivedirs", "4");
                Globals.CreateFromPrefab("Gaias Garden Intro");
                break;
        }
    }

    /// <param name="delay">Seconds for which the view still rests.</param>
    [Pending]
    public void EndCinematic(float delay) { }

    private static IEnumerator<Wait> EndAfter(float seconds, Action? onComplete)
    {
        yield return Wait.Seconds(seconds);
        onComplete?.Invoke();
    }
}
