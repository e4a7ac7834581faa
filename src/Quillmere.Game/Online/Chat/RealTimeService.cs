/*
 * Runs one connection from start to end. StartService begins Serve, which connects and passes on
 * to Converse, where the socket's loop and Dispatch run side by side until both have ended.
 * Dispatch hands each response to the module registered under its id, while SendMessage gives
 * requests to the socket handler. _mainProcess is the current run: it bars a second start, and
 * StopService returns it for waiting.
 */
using System.Globalization;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;
using Quillmere.Engine;

namespace Quillmere.Online;

public interface IRealTimeService
{
    bool IsStarted { get; }

    bool IsStarting { get; }

    void RegisterModule(RealtimeBaseModule module);

    /// <summary>Lasts until the start has failed or the connection has ended.</summary>
    Task StartService(CancellationToken cancellationToken);

    Task StopService();

    bool SendMessage(RealtimeRequest request);
}

/// <summary>Keeps one connection to the realtime server and hands its messages to the modules. It never connects again by itself.</summary>
public sealed class RealTimeService : IRealTimeService
{
    private const int Refused = 401;
    private const int Unreachable = 404;

    private readonly Dictionary<Modules, RealtimeBaseModule> _registeredModules = [];
    private readonly SocketHandler _socketHandler = new();
    private RealtimeNetworkConfig _config = new();
    /// <summary>
    /// Begins as completed, so that the first StartService gets past its check.
    /// </summary>
    private Task _mainProcess = Task.CompletedTask;

    public event Action? OnConnectedStablished;

    public event Action? OnFailedToConnect;

    /// <summary>With the number that the server gave as its reason, else 0.</summary>
    public event Action<int>? OnConnectionClosed;

    public event Action<Exception>? OnErrorOccurred;

    public bool IsStarted { get; private set; }

    public bool IsStarting => _socketHandler.IsConnecting;

    public void Init(RealtimeNetworkConfig config) => _config = config;

    /// <summary>
    /// The first module under an id stays; a later one is reported and not taken.
    /// </summary>
    public void RegisterModule(RealtimeBaseModule module)
    {
        if (!_registeredModules.TryAdd(module.ModuleId, module))
            Reports.Error($"ModuleId:{module.ModuleId} has been registered before!");
    }

    /// <summary>
    /// During a run the caller gets a finished task, not the running one.
    /// </summary>
    public Task StartService(CancellationToken cancellationToken) =>
        _mainProcess.IsCompleted ? _mainProcess = Serve(cancellationToken) : Task.CompletedTask;

    public Task StopService()
    {
        // An attempt still under way is aborted before the ordinary closing. The returned task
        // ends only when Serve is through.
        if (IsStarting)
            _socketHandler.ForceAbort();
        _socketHandler.CloseConnection();
        return _mainProcess;
    }

    /// <summary>
    /// True means that the request was handed to the socket handler, not that it has arrived.
    /// </summary>
    public bool SendMessage(RealtimeRequest request)
    {
        var json = JsonSerializer.Serialize(request);
        NetworkLogger.Log($"Realtime Request:{json}");
        _socketHandler.AttachMessage(Encoding.UTF8.GetBytes(json));
        return true;
    }

    internal void Abort() => _socketHandler.ForceAbort();

    private async Task Serve(CancellationToken cancelled)
    {
        // The address carries the player's key, so without an authorized player no connection is
        // tried.
        if (!NetworkService.Player.IsAutorized)
        {
            Reports.Error("Player not authorize");
            OnFailedToConnect?.Invoke();
            return;
        }

        var address = new Uri(string.Create(
            CultureInfo.InvariantCulture,
            $"{_config.ServerAddress}:{_config.Port}?Authorization={NetworkService.Player.AuthorizationKey}"));
        var failure = await _socketHandler.ConnectAsync(address, cancelled);
        if (failure is null && !cancelled.IsCancellationRequested)
        {
            await Converse();
            return;
        }

        // Reached after a failure, but also when the start was cancelled just as the connection
        // succeeded; the abort covers both.
        _socketHandler.ForceAbort();
        // A cancelled start raises none of the events below.
        if (failure is null || cancelled.IsCancellationRequested)
            return;

        OnFailedToConnect?.Invoke();
        OnErrorOccurred?.Invoke(failure);
        // Looks through wrapping exceptions to the innermost: a WebSocketException there gives
        // 401, anything else 404.
        OnConnectionClosed?.Invoke(failure.GetBaseException() is WebSocketException ? Refused : Unreachable);
    }

    private async Task Converse()
    {
        IsStarted = true;
        // Both loops are started before the event, so a listener that sends at once finds them at
        // work.
        var (processing, dispatching) = (_socketHandler.ProcessSocket(), Dispatch());
        OnConnectedStablished?.Invoke();
        var (error, description) = await processing;
        // Waiting for this one too keeps modules from getting a response after the closing event.
        await dispatching;
        IsStarted = false;
        if (error is not null)
            OnErrorOccurred?.Invoke(error);
        // A description of "12" gives 12; an empty one or plain words give 0.
        OnConnectionClosed?.Invoke(int.TryParse(description, CultureInfo.InvariantCulture, out var code) ? code : 0);
    }

    /// <summary>What is no message of the protocol ends the connection.</summary>
    private async Task Dispatch()
    {
        try
        {
            while (await _socketHandler.WaitForMessage() is { } bytes)
            {
                var text = Encoding.UTF8.GetString(bytes);
                NetworkLogger.Log($"Realtime Response:{text}");
                // The JSON text null is valid but yields no object, so it is made to take the same
                // way out as broken JSON.
                var response = JsonSerializer.Deserialize<RealtimeResponse>(text) ?? throw new JsonException("A message is empty.");
                // A response for an id without a module is skipped, and the connection goes on.
                _registeredModules.GetValueOrDefault((Modules)response.ModuleId)?.HandleResponse(response);
            }
        }
        catch (JsonException exception)
        {
            // Converse is still waiting for the socket's loop, so leaving this one alone wouldn't
            // end the run.
            _socketHandler.CloseConnection();
            OnErrorOccurred?.Invoke(exception);
        }
    }
}
