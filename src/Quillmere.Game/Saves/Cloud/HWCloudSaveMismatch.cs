namespace Quillmere.Saves;

/// <summary>A save on the server that is not the one on this device.</summary>
public sealed class HWCloudSaveMismatch
{
    public HWSaveMetaData? localMetadata;
    public HWSaveMetaData? remoteMetadata;
    public Dictionary<string, string> remoteData = [];

    /// <summary>What the player may do about it.</summary>
    public enum Action { LoadFromRemote, OverrideRemoteWithLocal, KeepLocalAndDisconnect }
}
