using System.Linq;

namespace Quillmere.Engine.Testing;

/// <summary>What went wrong on a stage, and how much of it the test has looked at. May be added to from any thread.</summary>
public sealed class Complaints
{
    private readonly List<string> _all = [];
    private readonly List<string> _expected = [];
    private readonly List<string> _unread = [];

    public void Add(string text)
    {
        lock (_all)
        {
            _all.Add(text);
            _unread.Add(text);
        }
    }

    /// <summary>All so far; from now on they are the reader's business.</summary>
    public List<string> Read()
    {
        lock (_all)
            _unread.Clear();
        return _all;
    }

    /// <summary>Those that contain these words are in order, whenever they come.</summary>
    public void Expect(string words) => _expected.Add(words);

    public List<string> Unnoticed()
    {
        lock (_all)
            return [.. _unread.Where(text => !_expected.Exists(words => text.Contains(words, StringComparison.Ordinal))).Distinct()];
    }
}
