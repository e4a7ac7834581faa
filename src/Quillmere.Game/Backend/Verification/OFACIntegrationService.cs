/*
 * Decides whether the player may buy, from a status kept for ten minutes or from a new check.
 * CheckStatusForClient either repeats the kept status, answers "enabled" at once, or finds the
 * device's address and has CheckIP ask the risk service. A new answer goes to the caller first and
 * then to analytics. Awake has to run before a remote check, because it makes the adapter.
 */
using System.Threading.Tasks;
using Quillmere.Analytics;
using Quillmere.Engine;
using Quillmere.Services;
using Quillmere.Services.Errors;

namespace Quillmere.Backend.Verification;

/// <summary>Whether sanctions forbid selling to the player; it answers with an <see cref="OFACStatus"/>.</summary>
public interface IOFACIntegrationService
{
    Task CheckIP(string? ip, Action<string> successCallback, Action errorCallback);

    void CheckStatusForClient(Action<string> successCallback, Action errorCallback);
}

/// <summary>In doubt the player may buy. The game doesn't register it: the shop has a rule of its own.</summary>
public sealed class OFACIntegrationService : AbstractService, IService, IOFACIntegrationService
{
    private const double RefreshSeconds = 600;

    internal IOFACAdapter adapter = null!;

    /// <summary>
    /// Error also means that nothing is known yet; it never counts as fresh, so the next request
    /// checks again.
    /// </summary>
    private string _status = OFACStatus.Error;
    private double _checkedAt;

    /// <summary>The next request asks the server, however fresh the last answer is.</summary>
    public bool forceRemoteCheck { get; set; }

    /// <summary>Without it, as in this build, a remote check asks nobody and answers "enabled".</summary>
    public bool LooksUpAddress { get; init; }

    public void Awake() => adapter = new OFACTellurantAdapter();

    public void Start() => CheckStatusForClient(
        status => Logger.Info("OFAC Tellurant initial check result status: " + status),
        () => Logger.Info("OFAC Tellurant initial check failed!!!"));

    public void Destroy() { }

    public void CheckStatusForClient(Action<string> successCallback, Action errorCallback)
    {
        // The limit itself is still fresh: after a check at second 100, a request at 700 gets the
        // kept status and one at 701 starts a new check.
        var isFresh = !forceRemoteCheck && _status != OFACStatus.Error && Clock.Current.UnscaledTime - _checkedAt <= RefreshSeconds;
        // Cleared on each request, so setting it forces one check and not all later ones.
        forceRemoteCheck = false;
        if (isFresh)
        {
            successCallback(_status);
            return;
        }

        (_checkedAt, _status) = (Clock.Current.UnscaledTime, OFACStatus.Error);
        // The status has just been set back to Error, so a request during a running check starts
        // another. The direct "enabled" isn't kept either.
        if (LooksUpAddress && ServiceLocator.Instance.HasService<IInstrumentsSDKService>())
            _ = CheckOwnAddress(successCallback);
        else
            Answer(OFACStatus.Enabled, successCallback);
    }

    public async Task CheckIP(string? ip, Action<string> successCallback, Action errorCallback)
    {
        CheckIPResponse? response;
        try
        {
            response = await adapter.CheckIP(new CheckIPRequest { IP = ip });
        }
        catch (HWException exception)
        {
            Logger.Critical(exception.Message);
            errorCallback();
            return;
        }

        // Without a response the caller gets Error through the success callback; the error
        // callback is for an HWException.
        successCallback(response?.ClientOFACStatus ?? OFACStatus.Error);
    }

    private static void Answer(string status, Action<string> callback)
    {
        // Reached for new answers only, so a repeated status isn't tracked again.
        callback(status);
        if (ServiceLocator.Instance.HasService<IAnalyticsService>())
            HWServices.GetAnalytics().TrackEvent("ofac_iap_status", new Dictionary<string, string> { ["type"] = status });
    }

    private async Task CheckOwnAddress(Action<string> callback)
    {
        // Filled by the success callback, which InstrumentsSDKService calls before its task ends,
        // so it is set once the await returns.
        string? address = null;
        try
        {
            await ServiceLocator.Instance.GetService<IInstrumentsSDKService>().GetPublicIP(found => address = found, errorCallback: null);
        }
        catch (HWException)
        {
            // Leaves the status at Error, so the next request tries the lookup again.
            Answer(OFACStatus.Enabled, callback);
            return;
        }

        // Only "blocked" forbids a sale. An "error" from the service turns into "enabled" and is
        // kept like a real answer, while an HWException gives "enabled" without keeping it.
        await CheckIP(
            address,
            status => Answer(_status = status == OFACStatus.Blocked ? status : OFACStatus.Enabled, callback),
            () => Answer(OFACStatus.Enabled, callback));
    }
}
