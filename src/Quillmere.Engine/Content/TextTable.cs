using System.Linq;

namespace Quillmere.Engine.Content;

/// <summary>Every shown text, by term and by language slot. Where a term lacks a translation, its English text stands in.</summary>
public sealed class TextTable
{
    private readonly Dictionary<string, string[]> _texts = [];

    /// <param name="csv">The terms in the first column and a column for each translated language, under its name.</param>
    /// <param name="shape">Turns a text as people type it into the form that labels draw; gets the language's slot.</param>
    /// <exception cref="FormatException">The table can't be read; the message names the line.</exception>
    internal TextTable(string csv, Func<string, int, string>? shape)
    {
        var rows = Csv.Read(csv);
        var slots = rows.Count == 0 ? [] : rows[0].Cells.Select(Language.SlotOf).ToArray();
        foreach (var (_, cells) in rows.Skip(1))
        {
            if (cells[0].Length == 0)
                continue;

            var texts = new string[Language.All.Count];
            for (var i = 1; i < cells.Length && i < slots.Length; i++)
                if (slots[i] >= 0 && cells[i].Length > 0)
                    texts[slots[i]] = shape is null ? cells[i] : shape(cells[i], slots[i]);
            for (var i = 0; i < texts.Length; i++)
                texts[i] ??= texts[Language.English] ?? "";
            _texts.TryAdd(cells[0], texts);
        }
    }

    public IReadOnlyCollection<string> Terms => _texts.Keys;

    public bool Has(string term) => _texts.ContainsKey(term);

    /// <summary>The term's text in the language of a slot, or none when there is no such term.</summary>
    public string? Find(string term, int slot) => _texts.TryGetValue(term, out var texts) ? texts[slot] : null;
}
