using System.Collections.Concurrent;
using System.Linq;
using System.Text;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Saves;
using Quillmere.StandIns;

namespace Quillmere.Tests.RandomPlay;

/// <summary>Somebody without a plan. This file is the watch that is kept over the game meanwhile; the other is what they do.</summary>
internal sealed partial class RandomPlayer : IDisposable
{
    /// <summary>After so many actions among screens the player looks for the way out in earnest.</summary>
    private const int Patience = 40;

    private const int MostTriesToGetOut = 200;
    private const int ActionsShown = 30;

    private readonly ScreenStage _stage;
    private readonly OutsideWorld? _world;
    private readonly Random _dice;
    private readonly Sight _sight;
    private readonly Auditor _auditor;
    private readonly List<string> _diary = [];
    private readonly List<string> _faults = [];
    private readonly ConcurrentQueue<string> _traces = [];
    private readonly string _name;
    private int _actionsAmongScreens;
    private Func<bool>? _isOver;

    /// <param name="stage">With a game that has begun.</param>
    /// <param name="seed">Of the player's whims.</param>
    /// <param name="name">Of the case, for the message of a failure.</param>
    /// <param name="world">Connected anew at each start of the game.</param>
    public RandomPlayer(ScreenStage stage, int seed, string name, OutsideWorld? world = null)
    {
        (_stage, _world, _dice, _name) = (stage, world, new Random(seed), $"{name}, seed {seed}");
        (_sight, _auditor) = (new Sight(stage), new Auditor(_faults.Add, world?.Get<Store>()));
        SceneCurtain.IsInstant = false;
        Reports.Written += KeepTrace;
        ErrorSink.Reported += KeepTrace;
        _auditor.Check();
    }

    public SortedSet<string> Reached { get; } = new(StringComparer.Ordinal);

    /// <summary>The same for two runs only if they did and held the same all along.</summary>
    public uint Fingerprint => Crc32.Of(Encoding.UTF8.GetBytes(string.Join('\n', _diary)));

    public IReadOnlyList<string> Diary => _diary;

    public string Summary => $"{_name}: {_diary.Count} actions in {_stage.Frame} frames, {_auditor.Credits} credits, "
        + $"{_auditor.Charges} charges, fingerprint {Fingerprint:x8}";

    /// <summary>At least so many actions, and then out of whatever is open.</summary>
    public void Play(int actions)
    {
        for (var last = _diary.Count + actions; _diary.Count < last;)
        {
            ActOnAWhim();
            _actionsAmongScreens = _sight.IsFree ? 0 : _actionsAmongScreens + 1;
            if (_actionsAmongScreens >= Patience)
                GetOut();
        }

        GetOut();
        NoteUnfinishedMerges(); // the test may go elsewhere next
        if (PreferencesOfTheDevice.FindUnsorted() is { Count: > 0 } unsorted)
            Fail($"Does the cloud save need these preferences? List them in {nameof(GamePreferences)}, or else in "
                + $"{nameof(PreferencesOfTheDevice)}: {string.Join(", ", unsorted)}");
    }

    /// <summary>Stops in that very frame, in the midst of whatever the player is doing.</summary>
    public void PlayUntil(Func<bool> isOver)
    {
        _isOver = isOver;
        try
        {
            while (true)
                ActOnAWhim();
        }
        catch (Interruption)
        {
            LiftFingers();
        }
    }

    public void Dispose()
    {
        Reports.Written -= KeepTrace;
        ErrorSink.Reported -= KeepTrace;
        _auditor.Dispose();
    }

    /// <summary>With the back key, taps and patience. Closing the window doesn't count.</summary>
    private void GetOut()
    {
        _actionsAmongScreens = 0;
        for (var tries = 0; !_sight.IsFree; tries++)
        {
            if (tries == MostTriesToGetOut)
            {
                _stage.Picture("../stuck");
                Fail($"There is no way out of {string.Join(", ", _sight.Screens.Prepend(_sight.Place))}; see artifacts/stuck.png.");
            }

            if (tries % 4 == 0)
                PressBack();
            else if (tries % 4 == 3 || !TapControl())
                TapAnywhere();
            Pass(tries < 20 ? 0.4f : 1);
        }
    }

    /// <summary>Comes before the action, so that one that fails is the last in the diary.</summary>
    private void Write(string action)
    {
        var screens = _sight.Screens.Prepend(_sight.Place).ToList();
        Reached.UnionWith(screens);
        _diary.Add($"{_diary.Count + 1,5} frame {_stage.Frame} [{_auditor.Balances}] {string.Join(" > ", screens)}: {action}");
    }

    private void Pass(float seconds)
    {
        for (var frames = (int)(seconds / Clock.StepSeconds); frames > 0; frames--)
            Step();
    }

    private void Step(float seconds = Clock.StepSeconds)
    {
        if (Game.IsChangingScenes)
            NoteUnfinishedMerges();
        _stage.Step(seconds);
        _auditor.Check();
        Watch();
        if (_stage.WantsToEnd)
            StartAnew(TimeSpan.FromMinutes(1));
        if (_isOver?.Invoke() == true)
            throw new Interruption();
    }

    private void Watch()
    {
        _faults.AddRange(_stage.Unnoticed());
        if (_faults.Count > 0)
            Fail(string.Join('\n', _faults.Concat(_traces.Where(trace => _faults.Exists(trace.StartsWith)).Take(2))));
    }

    private void StartAnew(TimeSpan away)
    {
        NoteUnfinishedMerges();
        LiftFingers();
        _stage.Restart();
        _auditor.AwaitLoading();
        _stage.Clock.SetUtcNow(_stage.Clock.UtcNow + away);
        _world?.Connect(_stage);
        SceneCurtain.IsInstant = false;
        Launch.Begin(_stage, scene: null, language: null);
    }

    /// <summary>What is saved on top of its partner comes back in an orb, and the game says so. Anywhere else that is a fault.</summary>
    private void NoteUnfinishedMerges()
    {
        foreach (var thing in DrawnObject.GetAllDrawnObjects())
            if (thing.m_metaCell is { Anchor.Occupant: { } partner } block && partner != thing && thing.Definition.Matchable)
                _stage.Expect($"already occupied, at {block},");
    }

    private void LiftFingers()
    {
        foreach (var touch in _stage.Input.Touches)
            _stage.Input.FeedTouch(touch.Id, TouchPhase.Cancelled, touch.Position);
    }

    /// <summary>The stage tells the text of an error, but not where it came from.</summary>
    private void KeepTrace(string text, Exception? exception) =>
        _traces.Enqueue($"{$"{text} {exception?.Message}".Trim()}\n{exception?.StackTrace ?? Environment.StackTrace}");

    private void KeepTrace(ReportLevel level, string text, Exception? exception)
    {
        if (level == ReportLevel.Error)
            KeepTrace(text, exception);
    }

    private void Fail(string fault) =>
        throw new AssertionException($"{_name}: {fault}\nThe last actions:\n{string.Join('\n', _diary.TakeLast(ActionsShown))}");

    private sealed class Interruption : Exception;
}
