/*
 * Runs the load steps in order as a routine that gives way for a frame before each call. A step is
 * called again until it returns 1, and what it returns moves the loading bar. An exception or a
 * long standstill shows the fatal popup and ends the routine before m_gameDataLoaded is set.
 * Loaders that work in batches go through RunBatch, which keeps their place between calls.
 * ReloadFromSave uses RunLoadStep too, but without this waiting loop.
 */
using Quillmere.Analytics.Vendors;
using Quillmere.Backend.AssetBundles;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Online;
using Quillmere.Progress;
using Quillmere.Services;

namespace Quillmere.Flow;

// The game data and the saves are read in steps, one a frame, while the services start beside them.
public sealed partial class Game
{
    /// <summary>Seconds for which a step may stand still, waiting for a service that perhaps never comes.</summary>
    private const float LongestStandstill = 10;

    public bool m_gameDataLoaded;
    public bool m_gameDataStartedLoading;

    /// <summary>Shown when loading has ended.</summary>
    public List<SceneObject> _enableAfterLoading = [];

    /// <summary>
    /// The place a batch loader has reached. RunBatch hands the same field to whichever loader it
    /// is given, so two loaders must not be interleaved, and each has to start from 0.
    /// </summary>
    private int _batchState;

    private delegate void BatchLoader(ref int loadState, ref float scriptLoadPercent);

    private IEnumerator<Wait> LoadGameData()
    {
        ShowWaiting(false);
        AssetMap.Reload();
        LoadScript.IncLoadProgress(LoadScriptID.ABTest, 1);

        for (var i = 0; i < _loadSteps.Length; i++)
        {
            var (done, since) = (0f, Clock.Current.UnscaledTime);
            while (done < 1)
            {
                yield return Wait.NextFrame;
                // The time counts from the last change of progress, not from the start of the
                // step: one that reaches 0.4 at second 3 and stays there is given up at about
                // second 13.
                if (RunLoadStep(i) is not { } progress || (progress == done && HasStoodStill(i, since)))
                {
                    ShowFatalFailurePopup();
                    yield break;
                }

                if (_loadSteps[i].Bar is not LoadScriptID.NONE and var bar)
                    LoadScript.IncLoadProgress(bar, progress);
                if (progress != done)
                    (done, since) = (progress, Clock.Current.UnscaledTime);
            }
        }

        yield return Wait.NextFrame;
        ShowWaiting(true);
        LoadScript.CleanUpAfterLoad();
        MatchObjectDefinition.CleanUpAfterLoad();
        TomeTip.CleanUpAfterLoad();
        LoginManager.NoticeWhatWasLost();
        Stage.Leaving = LoginManager.SendLastChanges;
        m_gameDataLoaded = true;
        AdjustEvents.OnLaunch();
        if (HWEventManager.IsEventLoadedWithError)
            HWEventManager.LoadEvent();
    }

    /// <summary>None when the step has failed.</summary>
    private float? RunLoadStep(int index)
    {
        var step = _loadSteps[index];
        CrashReporter.Log($"Init next script - {index + 1}");
        try
        {
            return step.Run(this);
        }
#pragma warning disable CA1031 // whatever goes wrong, the player has to be told
        catch (Exception exception)
#pragma warning restore CA1031
        {
            Reports.Error($"Load step {index + 1}, \"{step.Name}\", failed.", exception);
            return null;
        }
    }

    private static bool HasStoodStill(int index, double since)
    {
        if (Clock.Current.UnscaledTime - since < LongestStandstill)
            return false;

        Reports.Error($"Load step {index + 1}, \"{_loadSteps[index].Name}\", does not end. {HWServices.WhyNotReady}");
        return true;
    }

    private void ShowWaiting(bool shown)
    {
        // An object may have been destroyed while loading went on, and the list still holds it.
        foreach (var waiting in _enableAfterLoading)
            if (waiting.IsAlive())
                waiting.Active = shown;
    }

    /// <summary>One call of a loader that reads its sheets in batches.</summary>
    private float RunBatch(BatchLoader load)
    {
        const int Done = 1;
        var share = 0f;
        load(ref _batchState, ref share);
        // A share of 1 would end the step in LoadGameData, so a loader that reports it before its
        // state is Done gets 0.999 and is called again.
        if (_batchState != Done)
            return MathF.Min(share, 0.999f);

        _batchState = 0;
        return 1;
    }
}
