namespace Quillmere.Analytics.Vendors;

public enum AnalyzerType { none = -1, flurry, appmetrica, matrix, firebase, gameAnalytics }

/// <summary>The settings file that says which vendors' back-ends are started, and in which order.</summary>
public sealed class AnalyticsConfig
{
    public string Market = "";
    public List<AanalyzerConfig> _analyzers = [];
    public bool _logEnable;

    public IEnumerable<AanalyzerConfig> Analyzers => _analyzers;

    public int AnalyzersCount => _analyzers.Count;

    public bool LogEnable => _logEnable;

    public void SetLogEnable(bool enabled) => _logEnable = enabled;
}

/// <summary>One back-end. The vendors know this game on Android only.</summary>
public sealed class AanalyzerConfig
{
    public string _market = "";
    public AnalyzerType _analyzer = AnalyzerType.none;
    public Platform _android = new();
    public Platform _ios = new();

    public AnalyzerType Type => _analyzer;

    public string Market => _market;

    public string ApiKey => _android._apiKey;

    public bool IsActive => _android._isActive;

    public sealed class Platform
    {
        public string _apiKey = "";
        public bool _isActive;
    }
}
