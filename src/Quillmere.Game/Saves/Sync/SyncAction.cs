/*
 * Describes changes to save files before they are sent. Each action holds its own copy of the tree
 * it was given, so the caller may go on changing that tree. SyncPacker reads ServerActionType to
 * choose the command and Patch for its content; an action that doesn't override the type travels
 * as a patch.
 */
namespace Quillmere.Saves;

/// <summary>One change of save files.</summary>
public abstract class SyncAction
{
    protected SyncAction(string fileId, HWSyncObject tree) => Patch = new() { [fileId] = new HWSyncObject(tree) };

    /// <summary>By file id.</summary>
    public Dictionary<string, HWSyncObject>? Patch { get; protected set; }

    public abstract string Name { get; }

    public virtual SyncCommandType ServerActionType => SyncCommandType.patch;
}

public sealed class SyncAction_ReplaceFile : SyncAction
{
    public SyncAction_ReplaceFile(string fileId, HWSyncObject fileData)
        : base(fileId, fileData)
    {
        // The base constructor has already filled Patch, and the outcome of this check doesn't
        // alter it: the check only leads to a report.
        if (HWSyncManager.WouldLoseProgress(fileId, fileData))
            HWSyncManager.ReportProgressLoss("Created a save action that would clear a protected file: ", fileId);
    }

    public override string Name => "replace";

    public override SyncCommandType ServerActionType => SyncCommandType.save;
}

public sealed class SyncAction_PatchFile(string fileId, HWSyncObject patchData) : SyncAction(fileId, patchData)
{
    public override string Name => "patch";
}

/// <summary>Only the server tells it from a patch.</summary>
public sealed class SyncAction_UnsafePatchFile(string fileId, HWSyncObject patchData) : SyncAction(fileId, patchData)
{
    public override string Name => "unsafe_patch";

    public override SyncCommandType ServerActionType => SyncCommandType.unsafe_patch;
}

/// <summary>
/// Carries an empty tree, which HWSyncObject.ApplyPatch takes as the order to empty its target.
/// </summary>
public sealed class SyncAction_ClearFile(string fileId) : SyncAction(fileId, new HWSyncObject())
{
    public override string Name => "clear_file";

    public override SyncCommandType ServerActionType => SyncCommandType.clear_file;
}
