namespace Quillmere.Flow;

/// <summary>Which kind of build runs. Players have the release, in which both flags are off.</summary>
public static class Edition
{
    /// <summary>With consoles, cheats and tools: <c>./play --development</c>.</summary>
    public static bool IsDevelopment { get; set; }

    /// <summary>On a developer's machine, where the files of the content may be written and devices are only pretended.</summary>
    public static bool IsInEditor { get; set; }

    internal static void Reset() => IsDevelopment = IsInEditor = false;
}
