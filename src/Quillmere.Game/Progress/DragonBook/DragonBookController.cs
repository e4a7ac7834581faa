namespace Quillmere.Progress;

/// <summary>The book of all dragons.</summary>
public static partial class DragonBookController
{
    /// <summary>How a dragon's name is shown.</summary>
    public static string GetName(string name) => name;
}
