namespace Quillmere.Services.Logging;

/// <summary>
/// The log of the service framework, apart from the program's log: its only sink is silent, so its lines reach nobody
/// until somebody adds a sink of his own.
/// </summary>
public sealed class HWLogger
{
    public const string DEFAULT_MOCK_LOG_COLOR = "#ff00ffff";
    public const string COLOR__RED = "#ff0000ff";
    public const string COLOR__GREEN = "#00ff00ff";
    public const string COLOR__BLUE = "#0000ffff";
    public const string COLOR__YELLOW = "#ffff00ff";
    public const string COLOR__PINK = "#ff1493ff";
    public const string COLOR__ORANGE = "#ff8c00ff";

    private static HWLogger? _instance;

    private readonly PluginContainer _pluginContainer = new();
    private readonly Configuration _configuration = new();
    private readonly List<string> _rules = [];
    private readonly OrderedDictionary<string, Category> _categories = [];

    private HWLogger() { }

    public static HWLogger GetInstance() => _instance ??= new HWLogger();

    public static LogWriter GetLogWriter(Type type, bool useFullClassname = false) =>
        GetLogWriter((useFullClassname ? type.FullName : null) ?? type.Name);

    public static LogWriter GetLogWriter(string category) => GetInstance().GetWriterInstance(category);

    /// <summary>Applies a rule (see <see cref="LoggerRuleProcessor"/>) to all categories, those still to come included.</summary>
    public static void SetFilterRule(string rule)
    {
        var logger = GetInstance();
        foreach (var category in logger._categories.Values)
            category.SetFilterRule(rule);
        logger._rules.Add(rule); // last: a broken one would fail every category still to come
    }

    public static PluginContainer GetPluginContainer() => GetInstance()._pluginContainer;

    internal static void Reset() => _instance = null;

    private LogWriter GetWriterInstance(string categoryName)
    {
        if (!_pluginContainer.HasPlugin())
            _pluginContainer.AddPlugin(new PlatformNativeLoggerPlugin());
        return new LogWriter(GetCategory(categoryName), _pluginContainer, _configuration);
    }

    private Category GetCategory(string name)
    {
        if (string.IsNullOrEmpty(name))
            throw new ArgumentException("Category cannot be empty or null.");
        if (_categories.TryGetValue(name, out var category))
            return category;

        _categories[name] = category = new Category(name);
        foreach (var rule in _rules)
            category.SetFilterRule(rule);
        return category;
    }
}
