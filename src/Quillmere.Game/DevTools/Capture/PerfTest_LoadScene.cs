/*
 * Measures scene loads across steps: OnStep restarts the stopwatch just before it asks for a
 * scene, and the first step after that stops it and shows the time. The running stopwatch is thus
 * also the mark that a load is being measured. The component has to outlive the scene it replaces,
 * which OnStart arranges for its topmost object.
 */
using System.Diagnostics;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Widgets;

namespace Quillmere.DevTools;

/// <summary>Loads one scene of a list after the other, with N or its button, and shows how long each took.</summary>
public sealed class PerfTest_LoadScene : Component
{
    public List<string> _sceneList = [];
    public Label stopwatchLabel = null!;
    public Label stopwatchText = null!;
    public Label buttonText = null!;

    private readonly Stopwatch _stopwatch = new();
    private int _sceneIndex = -1;
    private bool _goToNextScene;

    /// <summary>
    /// Wraps round at the end: with three scenes the index goes from -1 to 0, 1, 2 and back to 0.
    /// The list needs at least one scene, or the remainder divides by zero.
    /// </summary>
    private int NextIndex => (_sceneIndex + 1) % _sceneList.Count;

    protected override void OnStart()
    {
        SceneObject.Top.SurvivesScenes = true;
        (stopwatchLabel.Text, stopwatchText.Text, buttonText.Text) = ("", "", ShortName(NextIndex));
    }

    protected override void OnStep()
    {
        if (_stopwatch.IsRunning)
        {
            _stopwatch.Stop();
            Reports.Info($"  >> scene load time: {_stopwatch.ElapsedMilliseconds}");
            (stopwatchLabel.Text, stopwatchText.Text) = ($"Time to load {ShortName(_sceneIndex)}:", $"{_stopwatch.ElapsedMilliseconds} ms");
            buttonText.Text = ShortName(NextIndex);
        }

        if (!_goToNextScene && !Stage.Input.WasPressed(Key.N))
            return;

        (_goToNextScene, _sceneIndex) = (false, NextIndex);
        Reports.Info($"Loading scene: {_sceneList[_sceneIndex]}");
        _stopwatch.Restart();
        Stage.Scenes.Load(_sceneList[_sceneIndex]);
    }

    /// <summary>
    /// Only leaves a request, which the next OnStep takes up and clears.
    /// </summary>
    public void GoToNextScene() => _goToNextScene = true;

    private string ShortName(int index) => _sceneList[index].Replace("perftest_", "", StringComparison.Ordinal);
}
