using Quillmere.Engine.Content;
using Quillmere.Engine.Storage;

namespace Quillmere.Engine.Testing;

/// <summary>The real frame loop without a window, on its own clock, seed and preferences.</summary>
public class TestStage : Stage
{
    private readonly Clock _clockBefore;
    private readonly Chance _chanceBefore;
    private readonly Preferences _preferencesBefore;

    public TestStage(int seed = 1, ContentFolder? content = null)
        : this(Replace(new TestClock(), new Chance(seed), new Preferences()), content)
    {
    }

    private TestStage((Clock, Chance, Preferences) before, ContentFolder? content)
        : base(content)
    {
        (_clockBefore, _chanceBefore, _preferencesBefore) = before;
        Reports.Written += Listen;
    }

    public new TestClock Clock => (TestClock)Engine.Clock.Current;

    /// <summary>What the engine reported as an error since the stage was made.</summary>
    public List<string> Errors { get; } = [];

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
        Reports.Written -= Listen;
        Reports.Reset();
        Replace(_clockBefore, _chanceBefore, _preferencesBefore);
    }

    private static (Clock, Chance, Preferences) Replace(Clock clock, Chance chance, Preferences preferences)
    {
        var before = (Engine.Clock.Current, Chance.Current, Preferences.Current);
        (Engine.Clock.Current, Chance.Current, Preferences.Current) = (clock, chance, preferences);
        return before;
    }

    private void Listen(ReportLevel level, string text, Exception? exception)
    {
        if (level == ReportLevel.Error)
            lock (Errors)
                Errors.Add(exception is null ? text : $"{text} {exception.Message}");
    }
}
