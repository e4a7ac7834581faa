/*
 * Lists by reflection the types and members marked with PendingAttribute in the assemblies of
 * Stage and Game.
 */
using System.Linq;
using System.Reflection;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Desktop;

/// <summary>What is called already but does nothing yet.</summary>
internal static class PendingMembers
{
    /// <summary>
    /// Nested types are skipped as members because GetTypes returns them itself. Overloads share
    /// one name, which Distinct reduces to one entry.
    /// </summary>
    public static IReadOnlyList<string> Find() =>
    [
        .. new[] { typeof(Stage).Assembly, typeof(Game).Assembly }
            .SelectMany(a => a.GetTypes())
            .SelectMany(t => t.GetMembers(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly)
                .Where(m => m is not Type && m.IsDefined(typeof(PendingAttribute)))
                .Select(m => $"{t.FullName}.{m.Name}")
                .Concat(t.IsDefined(typeof(PendingAttribute)) ? [t.FullName!] : []))
            .Distinct()
            .Order(StringComparer.Ordinal),
    ];
}
