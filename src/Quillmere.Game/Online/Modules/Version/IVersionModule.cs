using System.Threading.Tasks;

namespace Quillmere.Online;

/// <summary>Whether this version of the game is current, and what time the server has.</summary>
public interface IVersionModule
{
    event Action? OnVersionChecked;

    event Action<ErrorModel>? OnVersionCheckedFailed;

    event Action? OnServerStateChecked;

    event Action<ErrorModel>? OnServerStateCheckedFailed;

    VersionModel? Version { get; }

    ServerStateModel? ServerState { get; }

    /// <summary>A check has ended, well or badly.</summary>
    bool IsVersionChecked { get; }

    /// <summary>The last check was answered, and no break was announced.</summary>
    bool IsSafe { get; }

    Task<IResponse<VersionModel>> CheckVersion(float currentVersion, string DeviceId, string UserId, string Language);

    Task<IResponse<ServerStateModel>> CheckServerState();
}
