/*
 * Walks the changes in order and gathers neighbours of one type into a group of files by id. When
 * the type changes, TryAdd turns the finished group into a command, and the last group follows
 * after the loop. Any failure gives up the whole list, so a caller never gets only part of the
 * commands.
 */
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>Turns changes into commands: those of one type that follow each other travel as one.</summary>
internal static class SyncPacker
{
    /// <summary>None, after a line in the log, when a change has a type for which there is no command.</summary>
    public static List<ISyncCommand>? Pack(IEnumerable<SyncAction> actions)
    {
        var commands = new List<ISyncCommand>();
        var groupType = SyncCommandType.Undefined;
        var group = new Dictionary<string, HWSyncObject>();
        foreach (var action in actions)
        {
            var type = action.ServerActionType;
            if (type == SyncCommandType.Undefined)
            {
                Reports.Error("[HWSyncManager] Tried to apply an undefined action type!");
                return null;
            }

            // Only neighbours are joined, which keeps the order of different types: patch, patch,
            // save, patch gives three commands. A sequence always opens a new group.
            if (type == SyncCommandType.sequence || type != groupType)
            {
                // The count is 0 before the first change, so the initial Undefined never reaches
                // TryAdd here.
                if (group.Count > 0 && !TryAdd(commands, groupType, group))
                    return null;

                (groupType, group) = (type, []);
            }

            // A change whose Patch is null adds no files.
            HWSyncAction.ApplyPatch(action.Patch ?? [], group);
        }

        // Runs even for an empty group. With no changes at all the type is still Undefined, so the
        // result is none.
        if (TryAdd(commands, groupType, group))
            return commands;

        CrashReporter.RecordCustomException("CREATE_FAILED", FailureOf(groupType));
        return null;
    }

    /// <summary>
    /// Has no command for Undefined or sequence; those are logged and answered with false.
    /// </summary>
    private static bool TryAdd(List<ISyncCommand> commands, SyncCommandType type, Dictionary<string, HWSyncObject> files)
    {
        ISyncCommand? command = type switch
        {
            SyncCommandType.save => new SaveServerAction(files),
            SyncCommandType.patch => new PatchServerAction(files),
            SyncCommandType.unsafe_patch => new UnsafePatchServerAction(files),
            SyncCommandType.clear_file => new ClearFileServerAction(files),
            _ => null,
        };
        if (command is not null)
        {
            commands.Add(command);
            return true;
        }

        Reports.Error($"[HWSyncManager] Unhandled server action type: {type}");
        Reports.Error(FailureOf(type));
        return false;
    }

    private static string FailureOf(SyncCommandType type) =>
        $"[HWSyncManager] Failed to generate server action from sync action: ActionID={type}";
}
