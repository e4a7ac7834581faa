using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;

namespace Quillmere.Saves;

// All save files at once, as they go to the server and come back.
public static partial class HWSaveLoad
{
    /// <summary>Every file by its id, as of now, and the preferences of the game. The disk is left to another thread.</summary>
    /// <param name="saveEssentials">Whether the game is saved first.</param>
    public static Task<Dictionary<string, byte[]>> ReadAllFiles(bool saveEssentials)
    {
        var journal = _state.Journal ?? Journal;
        if (saveEssentials)
        {
            PutMoment();
            _state.Queue.Add(journal.Commit);
        }

        var preferences = GamePreferences.Write(); // a save may still bring a season's errand to its end
        var read = new TaskCompletionSource<Dictionary<string, byte[]>>(TaskCreationOptions.RunContinuationsAsynchronously);
        _state.Queue.Add(() =>
        {
            try
            {
                var files = journal.ReadAll();
                files[GamePreferences.FileId] = preferences;
                read.SetResult(files);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                read.SetException(exception);
            }
        });
        return read.Task;
    }

    /// <summary>
    /// Puts a game from elsewhere in the place of this one. False, with nothing changed, for what is no whole game or a full disk.
    /// The living game is still the old one, and has to be read anew before anything is saved.
    /// </summary>
    public static bool ReplaceAllFiles(IReadOnlyDictionary<string, byte[]> files)
    {
        if (!files.ContainsKey(PLAYER) || !files.All(static file => IsSound(file.Key, file.Value)))
            return false;

        using var patience = new Patience();
        var (records, before) = (new Dictionary<string, byte[]>(files), GamePreferences.Take());
        if (records.Remove(GamePreferences.FileId, out var preferences)) // an older version of the game has sent none: these stay
            GamePreferences.Put(GamePreferences.Read(preferences)!);
        if (!Journal.ReplaceAll(records, Preferences.Current.TakeChanges()))
        {
            GamePreferences.Put(before);
            return false;
        }

        _state.Baggage = null;
        return true;
    }

    private static bool IsSound(string fileId, byte[]? bytes)
    {
        const int LongestId = 100;
        if (bytes is not { Length: > 0 } || fileId.Length > LongestId || !HWLocalSaveManager.IsMainFileId(fileId))
            return false;
        if (fileId == GamePreferences.FileId)
            return GamePreferences.Read(bytes) is not null;
        if (!dataTypes.ContainsKey(fileId) && fileId != Globals.k_homeLevelID)
            return true;

        try
        {
            Read((IBinarySerialization)Activator.CreateInstance(GetDataType(fileId))!, bytes);
            return true;
        }
#pragma warning disable CA1031 // damaged data can make a record throw anything
        catch (Exception exception)
#pragma warning restore CA1031
        {
            Reports.Warning($"The downloaded file {fileId} can't be read: {exception.Message}");
            return false;
        }
    }
}
