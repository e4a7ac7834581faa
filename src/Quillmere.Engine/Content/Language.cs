using System.Linq;

namespace Quillmere.Engine.Content;

/// <summary>A language of the text table. Its place in <see cref="All"/> is its slot, which saves and settings keep.</summary>
public sealed record Language(string Name, string Code)
{
    public const int English = 2;
    public const int Persian = 16;

    public static IReadOnlyList<Language> All { get; } =
    [
        new("Swedish", "sv"), new("Danish", "da"), new("English", "en"), new("Polish", "pl"), new("French", "fr"), new("German", "de"),
        new("Spanish", "es"), new("Japanese", "ja"), new("Korean", "ko"), new("Portuguese", "pt-BR"), new("Russian", "ru"),
        new("Italian", "it"), new("Chinese", "zh-CN"), new("Traditional Chinese", "zh-TW"), new("Dutch", "nl"), new("Turkish", "tr"),
        new("Persian", "frs"), new("Arabic", "Ar"),
    ];

    /// <summary>The slot of the language of that name, or -1.</summary>
    public static int SlotOf(string name) => All.Select(l => l.Name).ToList().IndexOf(name);
}
