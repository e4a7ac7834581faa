using Quillmere.Engine;

namespace Quillmere.Analytics;

/// <summary>The maker's own analytics back-end.</summary>
public static class GA
{
    /// <summary>Whether events still wait to be sent.</summary>
    [Pending]
    public static bool HasPendingEvents() => false;
}
