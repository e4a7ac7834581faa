using System.Linq;

namespace Quillmere.Engine.Content;

/// <summary>Every shown text, by term and by language slot. Where a term lacks a translation, its English text stands in.</summary>
public sealed class TextTable
{
    private readonly Dictionary<string, string?[]> _texts = [];
    private readonly Dictionary<(string, int), string> _shaped = [];
    private readonly HashSet<int> _slots = [];
    private readonly Func<string, int, string>? _shape;

    /// <param name="shape">Turns a text as people type it into the form that labels draw; gets the language's slot.</param>
    internal TextTable(Func<string, int, string>? shape) => _shape = shape;

    public IReadOnlyCollection<string> Terms => _texts.Keys;

    public bool Has(string term) => _texts.ContainsKey(term);

    /// <summary>Whether any table has a column for the language of that slot.</summary>
    public bool Speaks(int slot) => _slots.Contains(slot);

    /// <summary>The term's text in the language of a slot, ready for a label, or none when there is no such term.</summary>
    public string? Find(string term, int slot)
    {
        if (_shaped.TryGetValue((term, slot), out var shaped))
            return shaped;
        if (!_texts.TryGetValue(term, out var texts))
            return null;

        slot = texts[slot] is null ? Language.English : slot;
        var text = texts[slot] ?? "";
        return _shaped[(term, slot)] = _shape is null ? text : _shape(text, slot);
    }

    /// <summary>The same as people type it, for what leaves the game: a mail, the clipboard, a notification.</summary>
    public string? FindTyped(string term, int slot) =>
        _texts.TryGetValue(term, out var texts) ? texts[slot] ?? texts[Language.English] : null;

    /// <param name="csv">The terms in the first column and a column for each translated language, under its name.</param>
    /// <exception cref="FormatException">The table can't be read; the message names the line.</exception>
    internal void Add(string csv)
    {
        var rows = Csv.Read(csv);
        var slots = rows.Count == 0 ? [] : rows[0].Cells.Select(Language.SlotOf).ToArray();
        _slots.UnionWith(slots.Where(slot => slot >= 0));
        foreach (var (_, cells) in rows.Skip(1))
        {
            if (cells[0].Length == 0)
                continue;

            var texts = new string?[Language.All.Count];
            for (var i = 1; i < cells.Length && i < slots.Length; i++)
                if (slots[i] >= 0 && cells[i].Length > 0)
                    texts[slots[i]] = cells[i];
            _texts.TryAdd(cells[0], texts);
        }
    }
}
