namespace Quillmere.Analytics.Vendors;

public static class AnalyzerFactory
{
    /// <summary>None for a vendor that the game has no back-end for.</summary>
    public static IAnalyzerHandler? CreateAnalyzer(AnalyzerType type) => type switch
    {
        AnalyzerType.flurry => new FlurryAnalyzer(),
        AnalyzerType.matrix => new metrixAnalyzer(),
        AnalyzerType.firebase => new FirebaseAnalyzer(),
        _ => null,
    };
}
