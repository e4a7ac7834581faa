/*
 * Holds one realtime connection, and the chat on top of it, for the whole game. The first use of
 * the chat, the events or the connection builds a State, which reads the settings, wires up the
 * service's events and registers the chat module; later uses share it. Starting and stopping pass
 * through IsSetUp first, so without a server address they only write a line to the log.
 */
using System.Threading;
using Quillmere.Engine;

namespace Quillmere.Online;

/// <summary>The realtime connection as screens see it. It sets itself up when it is first used.</summary>
public static class RealtimeNetworkService
{
    private static State? _state;

    /// <summary>With false when the start was refused or has failed.</summary>
    public static event Action<bool>? OnConnected { add => Current.Connected += value; remove => Current.Connected -= value; }

    /// <summary>After every connection, and after one that could not be made.</summary>
    public static event Action? OnConnectionLost { add => Current.Lost += value; remove => Current.Lost -= value; }

    public static IChatModule Chat => Current.Chat;

    public static bool IsConnected => Current.Service.IsStarted;

    public static bool IsConnecting => Current.Service.IsStarting;

    /// <summary>
    /// A State built without settings is kept too, so settings that turn up later count only after
    /// a Reset.
    /// </summary>
    private static State Current => _state ??= new State();

    public static void StartService()
    {
        // Nobody awaits the start, so Errand reports an exception that would otherwise go unseen.
        if (IsSetUp())
            Errand.Start(Current.Service.StartService(CancellationToken.None));
    }

    public static void StopService()
    {
        if (IsSetUp())
            _ = Current.Service.StopService();
    }

    public static void StopStartService()
    {
        // An attempt still under way counts as running, so a second call ends it instead of
        // starting another.
        if (IsConnected || IsConnecting)
            StopService();
        else
            StartService();
    }

    internal static void Reset()
    {
        // Doesn't go through Current, which would build a State only to abort it. Subscribers are
        // held in the State and go with it, so they have to subscribe again.
        _state?.Service.Abort();
        _state = null;
    }

    private static bool IsSetUp()
    {
        if (!Current.IsInited)
            Reports.Info("RealtimeNetworkService not inited yet!");
        return Current.IsInited;
    }

    private sealed class State
    {
        public readonly ChatModule Chat = new();
        public readonly RealTimeService Service = new();
        public readonly bool IsInited;
        public Action<bool>? Connected;
        public Action? Lost;

        public State()
        {
            var config = Stage.Current.Content.Asset<RealtimeNetworkConfig>(nameof(RealtimeNetworkConfig));
            if (config is not { ServerAddress.Length: > 0 })
            {
                NetworkLogger.LogWarning("RealtimeNetworkService Initialize Failed. RealtimeNetwork-SDK config Missed!");
                return;
            }

            IsInited = true;
            Service.OnConnectedStablished += () => TellConnected("Connected to server", true);
            Service.OnFailedToConnect += () => TellConnected("Can not Connect to server", false);
            Service.OnErrorOccurred += static error => Reports.Info($"OnError Occurred:{error.Message}");
            Service.OnConnectionClosed += code =>
            {
                Reports.Info($"Connection Lost:{code}");
                Lost?.Invoke();
            };
            // The handlers above are attached first, so nothing the service raises from here on is
            // missed.
            Service.Init(config);
            Chat.Init(Service);
        }

        private void TellConnected(string line, bool isSucced)
        {
            Reports.Info(line);
            Connected?.Invoke(isSucced);
        }
    }
}
