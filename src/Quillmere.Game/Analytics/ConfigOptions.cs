namespace Quillmere.Analytics;

/// <summary>How a setting is read.</summary>
[Flags]
public enum ConfigOptions
{
    None = 0,

    /// <summary>A missing setting is a failure.</summary>
    Required = 1,

    /// <summary>A setting of another type reads as none.</summary>
    Nullable = 2,
}
