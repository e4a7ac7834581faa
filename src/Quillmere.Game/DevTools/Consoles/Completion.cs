/*
 * Suggests endings for a dotted word by cutting it at the dots: the number of parts decides what
 * is listed, and the last part is the beginning that names must match, whatever their case. Lists
 * without a match are dropped, so an empty result means there is nothing to suggest.
 */
using System.Linq;
using Quillmere.Engine;

namespace Quillmere.DevTools;

/// <summary>A list of what the last word of a line could become.</summary>
public sealed record Completion(string Title, string[] Names)
{
    /// <summary>For "object.Component.Member", as far as it is typed: one list, or methods beside fields and properties.</summary>
    public static Completion[] For(string typed, IEnumerable<string> firstWords, bool onlyFirstWord)
    {
        // "Hero.Sp" gives two parts and lists the components of Hero that begin with "Sp"; "Hero."
        // has an empty last part and lists them all.
        var parts = typed.Split('.');
        // Stays empty when only first words are wanted or no such object is found, so a word with
        // dots then gets no suggestions.
        var components = (parts.Length > 1 && !onlyFirstWord ? Stage.Current.FindObject(parts[0])?.Components : null) ?? [];
        Completion[] lists = parts.Length switch
        {
            1 => [Matching("GameObjects", firstWords)],
            2 => [Matching("Components", components.Select(static component => component.GetType().Name))],
            3 when components.FirstOrDefault(component => component.GetType().Name == parts[1])?.GetType() is { } type =>
            [
                Matching("Methods", type.GetMethods().Where(static m => !m.IsSpecialName).Select(static m => m.Name).Distinct()),
                Matching("Fields & Properties",
                    type.GetFields().Select(static f => f.Name).Union(type.GetProperties().Select(static p => p.Name))),
            ],
            _ => [],
        };
        return Array.FindAll(lists, static list => list.Names.Length > 0);

        Completion Matching(string title, IEnumerable<string> names) =>
            new(title, [.. names.Where(name => name.StartsWith(parts[^1], StringComparison.OrdinalIgnoreCase))]);
    }
}
