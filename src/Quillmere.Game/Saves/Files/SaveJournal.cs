using System.IO;
using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>
/// Makes the files of one save change together. All that is to change goes into one file first; only then are the save files written,
/// and whatever stops the game in between, the next start finishes the job. What the disk refuses waits here for the next save.
/// </summary>
internal sealed class SaveJournal
{
    public const string FileName = "unfinished.journal";

    private const int Format = 1;

    /// <summary>By file id; no bytes delete the file.</summary>
    private readonly OrderedDictionary<string, byte[]?> _changes = [];

    private volatile bool _hasFailed;

    public SaveJournal(HWLocalSaveManager files)
    {
        Files = files;
        if (!HWFileHandler.Exists(Journal) || HWFileHandler.Read(Journal) is not { } unfinished)
            return;

        Reports.Info("The last save was cut off. It is finished now.");
        Read(unfinished);
        Apply();
    }

    public HWLocalSaveManager Files { get; }

    /// <summary>Something has not reached the disk, and is lost when the game ends now. Any thread may ask.</summary>
    public bool HasFailed => _hasFailed;

    private string Journal => Path.Combine(Files.Folder, FileName);

    public void Put(string fileId, byte[]? bytes) => _changes[fileId] = bytes;

    /// <summary>True while the file on the disk is not what was saved last.</summary>
    public bool IsWaiting(string fileId, out byte[]? bytes) => _changes.TryGetValue(fileId, out bytes);

    public void Commit()
    {
        // One file needs no help, unless an older journal would undo it.
        var needsJournal = _changes.Count > 1 || HWFileHandler.Exists(Journal);
        if (_changes.Count > 0 && (!TryCreateFolder() || (needsJournal && !Write())))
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

    /// <summary>From now on these are all the files. False, with nothing changed, when the disk can't take them.</summary>
    public bool ReplaceAll(IReadOnlyDictionary<string, byte[]> files)
    {
        if (!TryCreateFolder())
            return false;

        KeyValuePair<string, byte[]?>[] before = [.. _changes];
        foreach (var fileId in (string[])[.. _changes.Keys, .. Files.LoadAllFilenames()])
            Put(fileId, null);
        foreach (var (fileId, bytes) in files)
            Put(fileId, bytes);
        if (Write())
        {
            foreach (var fileId in files.Keys)
                Files.DeleteBackupBinaryFile(fileId); // they are of the other game
            Apply();
            return true;
        }

        _changes.Clear();
        foreach (var (fileId, bytes) in before)
            Put(fileId, bytes);
        return false;
    }

    /// <summary>Drops what has not been written, because other saves take its place.</summary>
    public void Forget()
    {
        _changes.Clear();
        Apply();
    }

    private void Apply()
    {
        for (var i = 0; i < _changes.Count;)
        {
            var (fileId, bytes) = _changes.GetAt(i);
            if (bytes is null ? Delete(fileId) : Files.SaveBinaryData(bytes, fileId))
                _changes.RemoveAt(i);
            else
                i++;
        }

        _hasFailed = _changes.Count > 0 || (HWFileHandler.Exists(Journal) && !HWFileHandler.Delete(Journal));
    }

    private bool Delete(string fileId)
    {
        Files.DeleteBinaryFile(fileId);
        return !Files.HasBinaryFile(fileId);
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
        }

        return HWFileHandler.Replace(Journal, buffer.ToArray());
    }

    private void Read(byte[] journal)
    {
        try
        {
            using var r = new HWBinaryReader(journal);
            r.ReadFormat(FileName, Format);
            var changes = r.ReadRecords(static r => (FileId: r.Read<string>(), Exists: r.Read<bool>(), Bytes: r.ReadBytes()));
            r.ExpectEnd();
            foreach (var (fileId, exists, bytes) in changes)
                Put(fileId, exists ? bytes : null);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or FormatException)
        {
            Reports.Error("The journal of the last save is damaged. The save files stay as they are.", exception);
        }
    }
}
