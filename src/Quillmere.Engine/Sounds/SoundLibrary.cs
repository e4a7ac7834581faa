/*
 * Finds sounds by name and hands out their clips. ReadFiles cuts the files into blocks and stores
 * the lines under their names without understanding them; a recipe or instrument is read only when
 * Get or FindFaults needs it. Clips and instruments are kept until the content's version changes,
 * and then everything is dropped and gathered anew. Names, Has and FindFaults check the version
 * first, and Get and GetBundle do so through Has. A block that is faulty in its first line is left
 * out, and a sound with a fault further down becomes an empty recipe.
 */
using System.Linq;
using Quillmere.Engine.Content;
using Quillmere.Engine.Sounds.Recipes;

namespace Quillmere.Engine.Sounds;

/// <summary>All sounds by name. A file holds many of them, and the instruments of one file play in all.</summary>
public sealed class SoundLibrary(ContentFolder content)
{
    private readonly Dictionary<string, (RecipeLine[] Lines, int Take)> _written = [];
    private readonly Dictionary<string, RecipeLine[]> _writtenInstruments = [];
    private readonly Dictionary<string, Instrument> _instruments = [];
    /// <summary>
    /// The key is the array of lines itself and the take, so names that share both share a clip and
    /// its samples. Missing names all have the key (null, 0) and share one silent clip.
    /// </summary>
    private readonly Dictionary<(RecipeLine[]?, int), SoundClip> _clips = [];
    private readonly List<ContentFault> _faults = [];
    private int _versionRead = -1;

    public IEnumerable<string> Names
    {
        get
        {
            ReadFiles();
            return _written.Keys;
        }
    }

    public bool Has(string name)
    {
        ReadFiles();
        return _written.ContainsKey(name);
    }

    /// <summary>The sound of that name; one that is missing or broken is reported and silent.</summary>
    public SoundClip Get(string name)
    {
        // Has comes first because it also brings _written up to date.
        if (!Has(name))
            Reports.ErrorOnce($"There is no sound \"{name}\".");

        // Several names may stand for one sound.
        var (lines, take) = _written.GetValueOrDefault(name);
        if (!_clips.TryGetValue((lines, take), out var clip))
            _clips[(lines, take)] = clip = new SoundClip(name, ReadRecipe(lines ?? [], take, fault => Reports.ErrorOnce(fault.ToString())));
        return clip;
    }

    /// <summary>The sounds "name1", "name2" and so on, among which one is chosen each time; or the one of just that name.</summary>
    public SoundClip[] GetBundle(string name)
    {
        // Counts from 1 to the first gap: "step1", "step2" and "step4" make a bundle of two. The
        // bundle is never empty, because without numbers Get answers for the plain name.
        var count = 0;
        while (Has($"{name}{count + 1}"))
            count++;
        return count == 0 ? [Get(name)] : [.. Enumerable.Range(1, count).Select(number => Get($"{name}{number}"))];
    }

    /// <summary>Reads all sounds and answers what is wrong with them.</summary>
    internal IEnumerable<ContentFault> FindFaults()
    {
        ReadFiles();
        // A copy, so that faults found in recipes are not added to those kept from reading the
        // files.
        var faults = new List<ContentFault>(_faults);
        foreach (var (lines, take) in _written.Values)
            ReadRecipe(lines, take, faults.Add);
        return faults;
    }

    private Recipe ReadRecipe(RecipeLine[] lines, int take, Action<ContentFault> tell)
    {
        try
        {
            // The takes are chosen lazily while Read goes through the lines, so a fault in the
            // braces is caught here too. Reading stops at the first fault, and one is told for
            // each call.
            return new RecipeReader(FindInstrument).Read(lines.Select(line => line.ForTake(take)));
        }
        catch (RecipeException exception)
        {
            tell(exception.Fault);
            return new Recipe();
        }
    }

    private Instrument? FindInstrument(string name)
    {
        // Read on first use and then shared by all sounds. An unknown name gives null, which
        // RecipeReader turns into a fault at the line that asked.
        if (!_instruments.TryGetValue(name, out var instrument) && _writtenInstruments.TryGetValue(name, out var lines))
            _instruments[name] = instrument = InstrumentReader.Read(name, lines);
        return instrument;
    }

    /// <summary>Finds out what is in the files; each sound is read when it is asked for.</summary>
    private void ReadFiles()
    {
        if (_versionRead == content.Version)
            return;

        _versionRead = content.Version;
        _written.Clear();
        _writtenInstruments.Clear();
        // Instruments and clips are built from the old lines and must go with them. A clip handed
        // out earlier keeps its old recipe.
        _instruments.Clear();
        _clips.Clear();
        _faults.Clear();
        foreach (var name in content.Names(ContentKind.Sounds))
            ReadFile(content.FileOf(ContentKind.Sounds, name), content.Read(ContentKind.Sounds, name) ?? "");
    }

    private void ReadFile(string file, string text)
    {
        // Lines are numbered before the empty ones are dropped, so faults name the line as it
        // stands in the file. Without empty lines, Word can be asked for safely below.
        var lines = text.Split('\n').Select((line, i) => new RecipeLine(file, i + 1, WithoutComment(line)))
            .Where(line => !line.IsEmpty).ToArray();
        for (var i = 0; i < lines.Length;)
        {
            var end = i + 1;
            // A block runs to the next "sound" or "instrument". Only the first block of a file can
            // begin with another word, which Register refuses.
            while (end < lines.Length && lines[end].Word is not ("sound" or "instrument"))
                end++;
            try
            {
                Register(lines[i], lines[(i + 1)..end]);
            }
            catch (RecipeException exception)
            {
                // Only this block is given up; the rest of the file is still read.
                _faults.Add(exception.Fault);
                Reports.ErrorOnce(exception.Message);
            }

            i = end;
        }

        // A "#" inside a word is a sharp.
        static string WithoutComment(string line)
        {
            var comment = line.StartsWith('#') ? 0 : line.IndexOf(" #", StringComparison.Ordinal);
            return comment < 0 ? line.Trim() : line[..comment].Trim();
        }
    }

    private void Register(RecipeLine head, RecipeLine[] lines)
    {
        switch (head.Word)
        {
            case "instrument":
                if (!_writtenInstruments.TryAdd(head[0], lines))
                    throw head.Fault($"There are two instruments \"{head[0]}\".");
                break;

            case "sound":
                // "sound step{1 2 3}" has three takes and stores "step1" to "step3" with the same
                // lines, whose own braces are later read by that take. Names without braces share
                // take 0. Beside braces, a plain name would come up again in the second take and
                // be refused as a double.
                for (var take = 0; take < head.Takes; take++)
                    foreach (var name in head.ForTake(take).Values)
                        if (!_written.TryAdd(name, (lines, take)))
                            throw head.Fault($"There are two sounds \"{name}\".");
                break;

            default:
                throw head.Fault("A file begins with \"sound\" or \"instrument\" and a name.");
        }
    }
}
