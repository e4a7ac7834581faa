/*
 * Asks the server about the game's version and about its clock, keeps the results and tells
 * listeners. Both checks await the call, store the outcome, raise the event for success or failure
 * and then return the response, so listeners run before the awaiting caller continues. After a
 * failure Version becomes ErroredVersion, whereas ServerState keeps its last good value.
 */
using System.Threading.Tasks;
using Quillmere.Engine;

namespace Quillmere.Online;

public sealed class VersionModule() : BaseModule(nameof(VersionModule)), IVersionModule
{
    public event Action? OnVersionChecked;

    public event Action<ErrorModel>? OnVersionCheckedFailed;

    public event Action? OnServerStateChecked;

    public event Action<ErrorModel>? OnServerStateCheckedFailed;

    public VersionModel? Version { get; private set; }

    public ServerStateModel? ServerState { get; private set; }

    public bool IsVersionChecked { get; private set; }

    public bool IsSafe { get; private set; }

    public async Task<IResponse<VersionModel>> CheckVersion(float currentVersion, string DeviceId, string UserId, string Language)
    {
        var response = await ApiCall<VersionModel>(
            APIType.CheckVersion,
            new Pairs { ["version"] = currentVersion, ["DeviceId"] = DeviceId, ["UserId"] = UserId, ["Language"] = Language });
        SetVersion(response);
        return response;
    }

    public async Task<IResponse<ServerStateModel>> CheckServerState()
    {
        // Read before the call, so DeltaTime also contains the request's way to the server: with
        // equal clocks and a server that stamps its answer two seconds later, it is two seconds.
        var askedAt = Clock.Current.UtcNow;
        var response = await ApiCall<ServerStateModel>(APIType.GetServerState);
        SetServerState(response, askedAt);
        return response;
    }

    private void SetVersion(IResponse<VersionModel> response)
    {
        // All three properties are set before an event is raised, so that handlers read the new
        // outcome.
        IsVersionChecked = true;
        Version = response.Data ?? VersionModel.ErroredVersion;
        // Missing data doesn't match the pattern, so a failed check is never safe.
        IsSafe = response.Data is { HasBreakTime: false };
        if (response.Data is null)
            OnVersionCheckedFailed?.Invoke(response.Error ?? ErrorModel.ParseDataError);
        else
            OnVersionChecked?.Invoke();
    }

    private void SetServerState(IResponse<ServerStateModel> response, DateTime askedAt)
    {
        if (response.Data is null)
        {
            // A response with neither data nor error is reported as ParseDataError, so handlers
            // get an error in any case.
            OnServerStateCheckedFailed?.Invoke(response.Error ?? ErrorModel.ParseDataError);
            return;
        }

        ServerState = response.Data;
        ServerState.UpdateLocalTime(askedAt);
        OnServerStateChecked?.Invoke();
    }
}
