using System.Threading.Tasks;
using Quillmere.Engine.Content;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;

namespace Quillmere.Engine.Testing;

/// <summary>
/// The real frame loop without a window, on its own clock, seed, preferences and network. When it is disposed of, it fails
/// for every error that nobody has read or expected.
/// </summary>
public class TestStage : Stage
{
    private readonly Complaints _errors = new();
    private readonly Clock _clockBefore;
    private readonly Chance _chanceBefore;
    private readonly Preferences _preferencesBefore;
    private readonly Http _httpBefore;

    public TestStage(int seed = 1, ContentFolder? content = null)
        : this(Replace(new TestClock(), new Chance(seed), new Preferences(), new TestHttp()), content)
    {
    }

    private TestStage((Clock, Chance, Preferences, Http) before, ContentFolder? content)
        : base(content)
    {
        (_clockBefore, _chanceBefore, _preferencesBefore, _httpBefore) = before;
        Reports.Written += Listen;
        _errors.Expect("A task that nobody awaits"); // told when it is collected, so most likely of an earlier stage
    }

    /// <summary>How a stage fails; a test runner puts its own way here.</summary>
    public static Action<List<string>> Fail { get; set; } = static texts => throw new InvalidOperationException(string.Join('\n', texts));

    public new TestClock Clock => (TestClock)Engine.Clock.Current;

    public TestHttp Http => (TestHttp)Network.Http.Current;

    /// <summary>What the engine reported as an error since the stage was made. Who reads this answers for what is in it by then.</summary>
    public List<string> Errors => _errors.Read();

    /// <summary>Errors that contain these words are in order, whenever they come.</summary>
    public virtual void Expect(string words) => _errors.Expect(words);

    /// <summary>What would fail the stage if it ended now.</summary>
    public virtual List<string> Unnoticed() => _errors.Unnoticed();

    /// <summary>Fails now for what would fail the stage at its end.</summary>
    public void FailForUnnoticed()
    {
        if (Unnoticed() is { Count: > 0 } texts)
            Fail(texts);
    }

    /// <summary>From now on no other thread decides in which frame something ends: the frames wait for files and servers.</summary>
    public void RepeatExactly()
    {
        Background.Scheduler = TaskScheduler.FromCurrentSynchronizationContext();
        Http.HoldsTheFrame = true;
    }

    public SceneObject AddObject(string name = "object", SceneObject? parent = null) => new(name, parent);

    /// <summary>Steps frames of the normal length until that much time has passed.</summary>
    public void Run(float seconds)
    {
        for (var steps = (int)MathF.Round(seconds / Engine.Clock.StepSeconds); steps > 0; steps--)
            Step();
    }

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        Background.Scheduler = TaskScheduler.Default;
        Reports.Written -= Listen;
        Reports.Reset();
        Replace(_clockBefore, _chanceBefore, _preferencesBefore, _httpBefore);
        FailForUnnoticed();
    }

    private static (Clock, Chance, Preferences, Http) Replace(Clock clock, Chance chance, Preferences preferences, Http http)
    {
        var before = (Engine.Clock.Current, Chance.Current, Preferences.Current, Network.Http.Current);
        (Engine.Clock.Current, Chance.Current, Preferences.Current, Network.Http.Current) = (clock, chance, preferences, http);
        return before;
    }

    private void Listen(ReportLevel level, string text, Exception? exception)
    {
        if (level == ReportLevel.Error)
            _errors.Add(exception is null ? text : $"{text} {exception.Message}");
    }
}
