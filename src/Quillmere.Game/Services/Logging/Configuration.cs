namespace Quillmere.Services.Logging;

/// <summary>How lines look; one instance serves all writers.</summary>
public sealed class Configuration
{
    public bool timestamp = true;
    public string timestampFormat = "[{0:yyyy-MM-dd HH:mm:ss}]";

    /// <summary>Off, no line gets through.</summary>
    public bool enabled = true;

    /// <summary>Leaves the category out of the message, for sinks that pass it separately.</summary>
    public bool formatCategoryManually;
}
