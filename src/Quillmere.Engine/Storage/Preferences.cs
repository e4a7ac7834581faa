using System.Collections.Concurrent;
using System.Globalization;
using System.IO;
using System.Text.Json;
using System.Threading;

namespace Quillmere.Engine.Storage;

/// <summary>
/// Small settings by key. Kept in memory and written on demand. A file cut short by a crash gives way to the save before it, or to the
/// state in which the last run began: after a power cut even two saves may be missing on the disk. Any thread may read and set them.
/// </summary>
public sealed class Preferences
{
    public const string FileName = "preferences.json";

    private readonly ConcurrentDictionary<string, string> _values = new();
    private readonly string? _file;
    private readonly Lock _writing = new();
    private volatile bool _changed;
    private volatile bool _isSaveComing;

    /// <param name="folder">None keeps everything in memory only.</param>
    /// <param name="unfinished">What a save that was cut off had still to write, if there is such.</param>
    /// <exception cref="IOException">The file is there, but can't be opened. The same for lack of rights.</exception>
    public Preferences(string? folder = null, byte[]? unfinished = null)
    {
        if (folder is null)
            return;

        _file = Path.Combine(folder, FileName);
        if (unfinished is not null && TryRead(new MemoryStream(unfinished)))
        {
            _changed = true;
            return;
        }

        var good = Array.Find([_file, Older, AtStart], TryRead);
        if (good != _file && File.Exists(_file))
            Reports.Error($"The preference file can't be read: {(good is null ? "starting with none" : "taking an older one")}.");
        if (good is null)
            return;

        if (good != _file)
            Copy(good, _file); // or the next save would put the broken file in the place of the good one
        Copy(_file, AtStart);
    }

    public static Preferences Current { get; set; } = new();

    /// <summary>
    /// Writes them together with what belongs to them, within so many seconds. Without anybody they write themselves.
    /// </summary>
    public Action<float>? Keeper { get; set; }

    private string Older => _file + ".old";

    private string AtStart => _file + ".start";

    public ICollection<string> Keys => _values.Keys;

    public bool Has(string key) => _values.ContainsKey(key);

    /// <summary>The number of that key; the default when it is missing or was stored as something else.</summary>
    public int GetInt(string key, int missing = 0) =>
        _values.TryGetValue(key, out var text)
            && int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : missing;

    public float GetFloat(string key, float missing = 0) =>
        _values.TryGetValue(key, out var text) && float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value
            : missing;

    public string? GetText(string key, string? missing = "") => _values.GetValueOrDefault(key, missing!);

    public void SetInt(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void SetFloat(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    /// <summary>A null text deletes the key, so that it reads back as missing.</summary>
    public void SetText(string key, string? value)
    {
        if (value is null)
            Delete(key);
        else
            Set(key, value);
    }

    public void Delete(string key) => _changed |= _values.TryRemove(key, out _);

    public void DeleteAll()
    {
        _changed |= !_values.IsEmpty;
        _values.Clear();
    }

    /// <summary>Deletes the files that stand in for a broken one: they still know what has been deleted since.</summary>
    public void DeleteOlder()
    {
        if (_file is null)
            return;

        try
        {
            Patience.Change(() => File.Delete(Older));
            Patience.Change(() => File.Delete(AtStart));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.Error("Older preferences could not be deleted.", exception);
        }
    }

    /// <summary>Has what has changed written; cheap enough for several calls in one frame.</summary>
    public void Save()
    {
        if (Keeper is { } keeper)
        {
            keeper(0);
            return;
        }

        using var patience = new Patience();
        lock (_writing)
            Write();
    }

    /// <summary>The same for what is saved often: it may take a second, and never holds a frame up.</summary>
    public void SaveSoon()
    {
        if (Keeper is { } keeper)
        {
            keeper(1);
            return;
        }

        if (_isSaveComing || _file is null)
            return;

        _isSaveComing = true;
        Stage.Current.Post(() => Background.Run(() =>
        {
            lock (_writing)
            {
                _isSaveComing = false;
                if (Keeper is null) // or they go with the keeper's next save
                    Write();
            }
        }));
    }

    /// <summary>All that the file is to hold, for their keeper; none when it holds that already.</summary>
    public byte[]? TakeChanges()
    {
        if (_file is null || (!_changed && File.Exists(_file)))
            return null;

        _changed = false; // before they are read: what changes meanwhile goes into the next save
        return JsonSerializer.SerializeToUtf8Bytes(_values, Json.Options);
    }

    /// <summary>Puts those changes into the file. Any thread may do it.</summary>
    public bool TryWrite(byte[] changes)
    {
        try
        {
            lock (_writing) // two at once would take each other's half-written file away
                SafeFile.Write(_file!, changes, Older);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.Error("The preferences could not be written.", exception);
            return false;
        }
    }

    private void Write()
    {
        if (TakeChanges() is { } changes && !TryWrite(changes))
            _changed = true;
    }

    private static void Copy(string from, string to)
    {
        try
        {
            Patience.Change(() => File.Copy(from, to, overwrite: true));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.Error($"The preferences could not be copied to {Path.GetFileName(to)}.", exception);
        }
    }

    private void Set(string key, string value)
    {
        if (_values.TryGetValue(key, out var old) && old == value)
            return;

        _values[key] = value;
        _changed = true;
    }

    private bool TryRead(string file) => File.Exists(file) && TryRead(Patience.Read(() => File.OpenRead(file)));

    private bool TryRead(Stream file)
    {
        try
        {
            using var stream = file;
            foreach (var (key, value) in JsonSerializer.Deserialize<Dictionary<string, string>>(stream) ?? [])
                _values[key] = value;
            return true;
        }
        catch (Exception exception) when (exception is IOException or JsonException)
        {
            _values.Clear();
            return false;
        }
    }
}
