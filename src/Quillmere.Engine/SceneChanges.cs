namespace Quillmere.Engine;

/// <summary>Loads scenes by name, one at a time: the next frame tears the old one down and builds the new one.</summary>
public sealed class SceneChanges(Stage stage)
{
    private readonly Dictionary<string, Action<Stage>> _builders = [];
    private string? _wanted;

    /// <summary>
    /// Raised when all objects of the new scene exist, before any of them has started. The arguments are the old and the new name.
    /// </summary>
    public event Action<string, string>? Arrived;

    public string Current { get; private set; } = "";

    /// <summary>Names a scene that code builds; all others are templates of that name.</summary>
    public void Define(string name, Action<Stage> build) => _builders[name] = build;

    public void Load(string name) => _wanted = name;

    internal void Step()
    {
        if (_wanted is null)
            return;

        var (old, name) = (Current, _wanted);
        _wanted = null;
        for (var i = stage.Roots.Count - 1; i >= 0; i--)
            if (i < stage.Roots.Count && !stage.Roots[i].SurvivesScenes)
                stage.Roots[i].DestroyNow();

        stage.Content.Pictures.LeaveScene();
        Current = name;
        try
        {
            if (_builders.TryGetValue(name, out var build))
                build(stage);
            else if (stage.Templates.Create(name) is null)
                Reports.Error($"There is no scene \"{name}\".");
        }
        catch (Exception exception)
        {
            Reports.Error($"The scene \"{name}\" could not be built.", exception);
        }

        TellArrival(old, name);
    }

    /// <summary>By itself, for its lambda costs memory, and there is seldom a scene to tell of.</summary>
    private void TellArrival(string old, string name)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(Arrived))
            Handlers.Run(() => handler(old, name), this);
    }
}
