using System.Diagnostics.CodeAnalysis;

namespace Quillmere.Engine;

/// <summary>What can be destroyed while others still hold a reference to it.</summary>
public interface IMortal
{
    /// <summary>True once the destruction has taken effect; fields stay readable.</summary>
    bool IsDestroyed { get; }
}

public static class Alive
{
    /// <summary>The one test for "is it there": false for null and for what has been destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this IMortal? mortal) => mortal is { IsDestroyed: false };

    /// <summary>The object itself, or null when it has been destroyed; for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? OrNone<T>(this T? mortal) where T : class, IMortal => mortal.IsAlive() ? mortal : null;
}
