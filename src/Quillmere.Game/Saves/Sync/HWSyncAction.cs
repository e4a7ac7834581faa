/*
 * Groups changes to save files into one step and applies them to trees kept by file name. Changes
 * are collected with Add, then Execute runs them in order and marks the step as consumed. After
 * that Payload gives the same changes to HWSyncManager, which packs them for its storage. The
 * static methods do the work for each command type and need no instance.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Saves;

/// <summary>One step of changes, which can be applied to the state of the game once.</summary>
public sealed class HWSyncAction(SyncType type)
{
    public readonly SyncType syncType = type;

    private readonly List<SyncAction> _payload = [];
    private bool _isConsumed;

    public HWSyncAction(SyncType type, SyncAction action)
        : this(type) => Add(action);

    /// <summary>Is meant to be read after the changes were applied.</summary>
    public List<SyncAction> Payload
    {
        // Hands out the list itself, not a copy; a read that comes too early is logged but still
        // answered.
        get
        {
            if (!_isConsumed)
                Reports.Error("Tried to read the payload for a sync action that was not applied to the game state!");
            return _payload;
        }
    }

    /// <summary>False when the change is refused: it would empty a protected file, or its type is none that changes files.</summary>
    public static bool ApplyAction(SyncCommandType actionType, Dictionary<string, HWSyncObject> src, Dictionary<string, HWSyncObject> dst)
    {
        switch (actionType)
        {
            case SyncCommandType.save:
                return Replace(src, dst);
            case SyncCommandType.patch or SyncCommandType.unsafe_patch:
                ApplyPatch(src, dst);
                return true;
            case SyncCommandType.clear_file:
                // Only the keys of src count here; the trees under them are ignored.
                foreach (var fileId in src.Keys)
                    dst[fileId] = new HWSyncObject();
                return true;
            default:
                Reports.Error($"Unhandled action type: {actionType}");
                return false;
        }
    }

    public static void ApplyPatch(Dictionary<string, HWSyncObject> src, Dictionary<string, HWSyncObject> dst)
    {
        foreach (var (fileId, patch) in src)
        {
            // A file not known yet starts as an empty tree, so that the patch has something to
            // change. The tree in dst is patched in place.
            dst.TryAdd(fileId, new HWSyncObject());
            dst[fileId].ApplyPatch(patch);
        }
    }

    public void Add(SyncAction action)
    {
        if (_isConsumed)
            Reports.Error("Tried to modify a sync action that was already consumed!");
        _payload.Add(action);
    }

    /// <summary>What was applied before a failure stays applied.</summary>
    public bool Execute(Dictionary<string, HWSyncObject> gameState)
    {
        if (_isConsumed)
            return Fail("ALREADY_CONSUMED", "Tried to execute a sync action that was already consumed!");
        if (_payload.Count == 0)
            return Fail("EMPTY_ACTION", "Tried to execute an empty sync action!");

        foreach (var action in _payload)
        {
            if (action.Patch is null)
                return Fail("NULL_PATCH", "Failed to apply action: patch is null!");
            // An offline step passes over a refused change, any other type stops at it. If the
            // second of three changes is refused, Offline applies the first and third and returns
            // true, while Synchronous applies only the first and returns false. A null patch ends
            // both.
            if (!ApplyAction(action.ServerActionType, action.Patch, gameState) && syncType != SyncType.Offline)
                return Fail("ACTION_FAILED", $"Failed to apply action, action was rejected: {action.ServerActionType}");
        }

        // Reached only when the loop has run to its end, so a step that failed doesn't count as
        // consumed.
        _isConsumed = true;
        return true;
    }

    private static bool Replace(Dictionary<string, HWSyncObject> src, Dictionary<string, HWSyncObject> dst)
    {
        foreach (var (fileId, tree) in src)
        {
            // Compares with the state held by the current HWSyncManager, not with dst: a protected
            // file is refused when that state has data and the new tree has none. Files handled
            // earlier in the loop stay replaced.
            if (HWSyncManager.WouldLoseProgress(fileId, tree))
            {
                HWSyncManager.ReportProgressLoss("Detected a save action that would clear a protected file: ", fileId);
                return false;
            }

            // The tree is stored by reference, so src and dst share it from here on, and a later
            // patch to this file shows in both.
            dst[fileId] = tree;
        }

        return true;
    }

    /// <summary>
    /// The result is false in every case, so that a caller can report and leave in one statement.
    /// </summary>
    private static bool Fail(string errorCode, string errorMessage)
    {
        CrashReporter.SetCustomKey("sync_exception", errorCode);
        CrashReporter.RecordCustomException(errorCode, errorMessage, Globals.GetStackTrace());
        Reports.Error($"sync_exception={errorCode}, message={errorMessage}");
        return false;
    }
}

public enum SyncType { Undefined, Offline, Synchronous, Asynchronous }
