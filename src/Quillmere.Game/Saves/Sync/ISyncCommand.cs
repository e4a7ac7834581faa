/*
 * Defines the commands for the storage, told apart by their ActionID. A file command turns its
 * trees into JSON while it is constructed, so later changes to those trees don't reach it. The
 * file commands differ only in the type they hand to their base, while a sequence holds other
 * commands instead of files.
 */
using System.Linq;
using Quillmere.Services;

namespace Quillmere.Saves;

/// <summary>What the storage behind the exchange is asked to do.</summary>
public interface ISyncCommand
{
    SyncCommandType ActionID { get; }
}

/// <summary>
/// Undefined is 0; SyncPacker starts from it while it has no group yet, and refuses it as the type
/// of a change.
/// </summary>
public enum SyncCommandType { Undefined, save, patch, unsafe_patch, clear_file, sequence }

public sealed record HWKeyValuePair(string key, string value);

/// <summary>A command about files.</summary>
public abstract class FileServerAction(SyncCommandType actionID, Dictionary<string, HWSyncObject> files) : ISyncCommand
{
    /// <summary>The id of each file, and its tree as JSON.</summary>
    public readonly HWKeyValuePair[] Data = [.. files.Select(static file => new HWKeyValuePair(file.Key, file.Value.WriteToJson()))];

    public SyncCommandType ActionID => actionID;
}

public sealed class SaveServerAction(Dictionary<string, HWSyncObject> files) : FileServerAction(SyncCommandType.save, files);

public sealed class PatchServerAction(Dictionary<string, HWSyncObject> files) : FileServerAction(SyncCommandType.patch, files);

public sealed class UnsafePatchServerAction(Dictionary<string, HWSyncObject> files) : FileServerAction(SyncCommandType.unsafe_patch, files);

public sealed class ClearFileServerAction(Dictionary<string, HWSyncObject> files) : FileServerAction(SyncCommandType.clear_file, files);

/// <summary>
/// The names carry the order, since a Dictionary promises none: a save followed by a patch becomes
/// "0" and "1".
/// </summary>
public sealed class SequenceServerAction(IEnumerable<ISyncCommand> commands) : ISyncCommand
{
    /// <summary>Under "0", "1" and so on.</summary>
    public readonly Dictionary<string, ISyncCommand> Items =
        commands.Index().ToDictionary(static command => IntToString.Get(command.Index), static command => command.Item);

    public SyncCommandType ActionID => SyncCommandType.sequence;
}
