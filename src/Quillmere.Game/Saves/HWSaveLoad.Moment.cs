using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Saves;

// A save is one moment: whoever asks for one, everything that has changed since the last reaches the disk as one, from the same frame.
// So nobody has to know which files belong together, and a crash leaves the game as it was at a single moment.
public static partial class HWSaveLoad
{
    private const float LongestAwakening = 3;

    /// <summary>A save would wake healed land at once, and hide how it does. One that can wait a few seconds lets it; a win can't.</summary>
    private static bool IsLandWaking => !_state.IsUrgent && Clock.Current.UnscaledTime < _state.DueAt + LongestAwakening
        && Game.Instance!.LevelToSave is { LevelComplete: false } && Board.Instance.HasHealedLand;

    /// <summary>Saves in the next frame, for in the middle of this one a thing may be half made. The disk gets its time beside the game.</summary>
    /// <param name="within">Seconds that it may take, for what changes often.</param>
    public static void SaveSoon(float within = 0)
    {
        if (!Stage.Current.IsMainThread)
            Stage.Current.Post(() => SaveSoon(within));
        else if (Game.IsLoaded)
            _state.DueAt = Math.Min(_state.DueAt, Clock.Current.UnscaledTime + within);
        else
            SaveNow(); // before the game lives, a file stands for itself
    }

    /// <summary>For what must be on the disk before something else happens. False when the disk refuses it.</summary>
    public static bool SaveNow()
    {
        using var patience = new Patience();
        PutMoment();
        OpenJournal()?.Commit();
        return !HasUnsavedProgress;
    }

    /// <summary>
    /// For what a server gives only once. It waits for no land to wake, and while scenes change not for the next save either, which may be
    /// many seconds off.
    /// </summary>
    internal static void SaveArrival()
    {
        _state.IsUrgent = true;
        if (Game.IsChangingScenes)
            SaveNow();
        else
            SaveSoon();
    }

    /// <summary>Runs in each frame, when nothing is half made.</summary>
    internal static void SaveIfDue()
    {
        if (Clock.Current.UnscaledTime < _state.DueAt || _state.Queue.IsBusy || SaveLoad.DISABLE_SAVE_FOR_SAVE_DELETION)
            return;

        // While scenes change the board is half gone or half there: it was saved before that, and can be again after it.
        if (Game.IsChangingScenes || IsLandWaking || OpenJournal() is not { } journal)
            return;

        PutMoment();
        _state.Queue.Add(journal.Commit);
    }

    private static void PutMoment()
    {
        if ((_state.Journal ?? OpenJournal()) is not { } journal || SaveLoad.DISABLE_SAVE_FOR_SAVE_DELETION)
            return;

        var level = Game.Instance?.LevelToSave;
        if (Game.IsLoaded && !SaveLoad.SAVE_DISABLED)
            PutLivingGame(level);
        PutBaggage(withCamp: level is { Data.IsAHomeArea: true });
        var preferences = Preferences.Current.TakeChanges();
        _state.Queue.Do(() => journal.PutPreferences(preferences));
        _state.IsUrgent = false;
        _state.DueAt = double.PositiveInfinity; // at the end, for what gets ready to be saved asks for it too
    }

    private static void PutLivingGame(Level? level)
    {
        level?.GetReadyToBeSaved();
        var records = GetEssentialSaveObjects();
        if (Game.InWorld)
            Add(records, WORLD_MAP, WorldMapManager.GetSaveDataObject);
        else if (level is not null)
            AddLevel(records, level);
        else if (Game.IsChangingScenes)
            records.Remove(MONSTERS); // they have changed with the board that goes or comes
        Put(records);
    }
}
