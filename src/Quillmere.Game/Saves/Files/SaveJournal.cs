using System.IO;
using System.Linq;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Saves;

/// <summary>
/// Makes the files of one save change together. All that is to change goes into one file first; only then are the files themselves
/// written, and whatever stops the game in between, the next start finishes the job. What the disk refuses waits here for the next save.
/// </summary>
internal sealed class SaveJournal
{
    public const string FileName = "unfinished.journal";

    private const int Format = 2;

    /// <summary>By file id; no bytes delete the file.</summary>
    private readonly OrderedDictionary<string, byte[]?> _changes = [];

    /// <summary>
    /// What each file holds, as far as this run has read or written it; no bytes for one that is gone. The same needs no second writing.
    /// </summary>
    private readonly Dictionary<string, byte[]?> _written = [];

    /// <summary>The files that were there at the start.</summary>
    private readonly HashSet<string> _found = [];

    private byte[]? _preferences;
    private volatile bool _hasFailed;
    private volatile bool _hasLostFiles;
    private volatile bool _isClosed;

    public SaveJournal(HWLocalSaveManager files)
    {
        Files = files;
        if (ReadUnfinished() is { } unfinished)
        {
            Reports.Info("The last save was cut off. It is finished now.");
            foreach (var (fileId, bytes) in unfinished.Files)
                _changes[fileId] = bytes;
            PutPreferences(Preferences.Current.TakeChanges()); // those of the same save are among them
            Apply();
        }

        if (HWFileHandler.ExistsFolder(files.Folder))
            _found.UnionWith(files.LoadAllFilenames());
    }

    public HWLocalSaveManager Files { get; }

    /// <summary>Something has not reached the disk, and is lost when the game ends now. Any thread may ask.</summary>
    public bool HasFailed => _hasFailed;

    /// <summary>Somebody has deleted a file of which no copy is left.</summary>
    public bool HasLostFiles => _hasLostFiles;

    private static string Journal => Path.Combine(HWSaveDirectory.root, FileName);

    /// <summary>They are read before anything else, so their part of a save that was cut off counts before it is finished.</summary>
    public static Preferences OpenPreferences() => new(HWSaveDirectory.root, ReadUnfinished()?.Preferences);

    public void Put(string fileId, byte[]? bytes)
    {
        if (_written.TryGetValue(fileId, out var written) && (bytes is null ? written is null : bytes.AsSpan().SequenceEqual(written)))
            _changes.Remove(fileId);
        else
            _changes[fileId] = bytes;
    }

    public void PutPreferences(byte[]? bytes) => _preferences = bytes ?? _preferences;

    /// <summary>The game has read this from the file.</summary>
    public void NoteRead(string fileId, byte[] bytes) => _written[fileId] = bytes;

    /// <summary>Deletes a file that nobody can read and nobody will miss, at once.</summary>
    public void Discard(string fileId)
    {
        Files.DeleteBinaryFile(fileId);
        Note(fileId, null);
    }

    /// <summary>True while the file on the disk is not what was saved last.</summary>
    public bool IsWaiting(string fileId, out byte[]? bytes) => _changes.TryGetValue(fileId, out bytes);

    public void Commit()
    {
        if (_isClosed)
            return;

        RestoreLostFiles();

        // One file needs no help, unless an older journal would undo it.
        var needsJournal = _changes.Count + (_preferences is null ? 0 : 1) > 1 || HWFileHandler.Exists(Journal);
        if ((_changes.Count > 0 || _preferences is not null) && (!TryCreateFolder() || (needsJournal && !Write())))
            _hasFailed = true;
        else
            Apply();
    }

    /// <summary>Every file as it was saved last, whether the disk has it yet or not.</summary>
    public Dictionary<string, byte[]> ReadAll()
    {
        var all = Files.LoadAllBinaryData();
        foreach (var (fileId, bytes) in _changes)
        {
            if (bytes is null)
                all.Remove(fileId);
            else
                all[fileId] = bytes;
        }

        return all;
    }

    /// <summary>
    /// From now on these are all the files, and the preferences change with them. False, with no file changed, when the disk can't take them.
    /// </summary>
    public bool ReplaceAll(IReadOnlyDictionary<string, byte[]> files, byte[]? preferences)
    {
        PutPreferences(preferences);
        if (_isClosed || !TryCreateFolder())
            return false;

        KeyValuePair<string, byte[]?>[] before = [.. _changes];
        foreach (var fileId in (string[])[.. _changes.Keys, .. Files.LoadAllFilenames()])
            _changes[fileId] = null;
        foreach (var (fileId, bytes) in files)
            _changes[fileId] = bytes;
        if (Write())
        {
            _written.Clear();
            foreach (var fileId in files.Keys)
                Files.DeleteBackupBinaryFile(fileId); // they are of the other game
            Apply();
            return true;
        }

        _changes.Clear();
        foreach (var (fileId, bytes) in before)
            _changes[fileId] = bytes;
        return false;
    }

    /// <summary>Drops what has not been written, because other saves take its place.</summary>
    public void Forget()
    {
        _changes.Clear();
        _written.Clear();
        _found.Clear();
        Apply();
    }

    /// <summary>From now on nothing more is written, whoever still saves, uploads or downloads.</summary>
    public void Close() => _isClosed = true;

    /// <summary>The player may clear the folder while the game runs: what this run knows is written anew.</summary>
    private void RestoreLostFiles()
    {
        var known = _written.Where(static file => file.Value is not null).Select(static file => file.Key);
        foreach (var fileId in _found.Union(known).Where(id => !_changes.ContainsKey(id) && !Files.HasBinaryFile(id)).ToList())
        {
            if (_written.Remove(fileId, out var bytes))
            {
                _changes[fileId] = bytes;
                continue;
            }

            Reports.Error($"The save file {fileId} has disappeared, and nobody has a copy.");
            _found.Remove(fileId);
            _hasLostFiles = true;
        }
    }

    private void Apply()
    {
        for (var i = 0; i < _changes.Count;)
        {
            var (fileId, bytes) = _changes.GetAt(i);
            if (bytes is null ? Files.DeleteBinaryFile(fileId) : Files.SaveBinaryData(bytes, fileId))
            {
                _changes.RemoveAt(i);
                Note(fileId, bytes);
            }
            else
            {
                _written.Remove(fileId); // half of the change may be there
                i++;
            }
        }

        if (_preferences is not null && Preferences.Current.TryWrite(_preferences))
            _preferences = null;

        // What the journal holds is safe, whoever keeps the files themselves from being written: the next save or start finishes the job.
        var isDone = _changes.Count == 0 && _preferences is null;
        _hasFailed = HWFileHandler.Exists(Journal) ? isDone && !HWFileHandler.Delete(Journal) : !isDone;
    }

    private void Note(string fileId, byte[]? bytes)
    {
        _written[fileId] = bytes;
        if (bytes is null)
            _found.Remove(fileId);
    }

    private bool TryCreateFolder()
    {
        try
        {
            HWFileHandler.CreateFolder(Files.Folder);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.Error($"{Files.Folder} could not be made.", exception);
            return false;
        }
    }

    private bool Write()
    {
        var buffer = new MemoryStream();
        using (var w = new HWBinaryWriter(new BinaryWriter(buffer)))
        {
            w.Write(Format);
            w.WriteCounted(_changes, change =>
            {
                w.Write(change.Key);
                w.Write(change.Value is not null);
                w.WriteBytes(change.Value ?? []);
            });
            w.WriteBytes(_preferences ?? []);
        }

        return HWFileHandler.Replace(Journal, buffer.ToArray());
    }

    private static (List<(string FileId, byte[]? Bytes)> Files, byte[]? Preferences)? ReadUnfinished()
    {
        if (!HWFileHandler.Exists(Journal))
            return null;

        var journal = HWLocalSaveManager.Read(Journal);
        try
        {
            using var r = new HWBinaryReader(journal);
            var format = r.ReadFormat(FileName, Format);
            var files = r.ReadRecords(static r => (r.Read<string>(), r.Read<bool>() ? r.ReadBytes() : Skip(r)));
            var preferences = format >= 2 ? r.ReadBytes() : [];
            r.ExpectEnd();
            return (files, preferences.Length > 0 ? preferences : null);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or FormatException)
        {
            Reports.Error("The journal of the last save is damaged. The save files stay as they are.", exception);
            return ([], null);
        }

        static byte[]? Skip(HWBinaryReader r)
        {
            r.ReadBytes();
            return null;
        }
    }
}
