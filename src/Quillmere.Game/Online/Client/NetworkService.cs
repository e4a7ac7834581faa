/*
 * Keeps one client, built on first use, and hands out its modules, settings, cookies and
 * cancellation token. The static properties reach it through Current, which calls SetUp when there
 * is none. SetUp loads the settings, initializes the modules and may book a first check of the
 * connection. From then on each Watch books the next one, and OnNetwordStateChanged tells
 * listeners when the state differs from the last. Reset cancels the token and drops the client, so
 * that the next use starts afresh.
 */
using System.Threading;
using System.Threading.Tasks;
using Quillmere.Devices;
using Quillmere.Engine;

namespace Quillmere.Online;

/// <summary>
/// NotReachable must stay first: as the zero value it is the state of a new client before its first
/// check.
/// </summary>
public enum NetwordState { NotReachable, NotConnected, Connected }

/// <summary>The door to the game's server. It sets itself up when it is first used.</summary>
public static class NetworkService
{
    private const float FirstCheckDelay = 1;
    private const float OfflineCheckPeriod = 5;

    private static Client? _client;

    public static event Action<NetwordState>? OnNetwordStateChanged;

    public static IUserModule Player => Current.Player;

    public static IGameModule Game => Current.Game;

    public static ILeaderboardModule Leaderboard => Current.Leaderboard;

    public static IShopModule Shop => Current.Shop;

    public static IVersionModule Version => Current.Version;

    public static IGeneralModule General => Current.General;

    public static ITeamModule Team => Current.Team;

    public static IInboxModule Inbox => Current.Inbox;

    public static IMarketModule Market => Current.Market;

    public static ICompensationModule Compensation => Current.Compensation;

    /// <summary>None when the game has no such settings; then every call is refused.</summary>
    public static NetworkServiceConfig? Config => Current.Config;

    public static NetwordState NetwordState => Current.State;

    /// <summary>Whether this build has anybody to talk to.</summary>
    public static bool HasServer => Current.Player.HasServer;

    public static IReadOnlyList<BaseModule> Modules => Current.Modules;

    internal static CookieJar Cookies => Current.Cookies;

    /// <summary>Cancelled when this run of the game is over.</summary>
    internal static CancellationToken Ended => Current.Ending.Token;

    private static Client Current => _client ?? SetUp();

    public static void InitNetworksMadules()
    {
        foreach (var module in Modules)
            module.Init();
    }

    /// <summary>Finds out whether the server answers, and again from time to time.</summary>
    public static void CheckInternet() => Errand.Start(Watch(Current));

    /// <summary>
    /// Works on the field, not on Current, which would build a client just to drop it. The
    /// subscribers go too and have to subscribe again.
    /// </summary>
    internal static void Reset()
    {
        _client?.Ending.Cancel();
        (_client, OnNetwordStateChanged) = (null, null);
    }

    private static Client SetUp()
    {
        // The field is assigned before the modules are initialized, because InitNetworksMadules
        // finds them through Current. With the field still null, Current would call SetUp again
        // without end.
        var client = _client = new Client { Config = NetworkServiceConfig.Load() };
        if (client.Config is not { } config)
        {
            NetworkLogger.LogWarning("NetworkService Initialize Failed. Network-SDK config Missed!");
            return client;
        }

        NetworkLogger.SetConfig(config.LogConfig);
        InitNetworksMadules();
        if (config.CheckInternetAutomaticly)
            client.NextCheck = Errand.Later(CheckInternet, FirstCheckDelay);
        return client;
    }

    private static async Task Watch(Client client)
    {
        // A check started by hand replaces the booked one, so that two chains of checks don't run
        // side by side.
        client.NextCheck?.Stop();
        if (!client.General.HasServer)
            return;

        // Without a network on the device no request is made. Otherwise an unsuccessful answer of
        // whatever kind counts as NotConnected.
        var state = !Device.Current.IsOnline ? NetwordState.NotReachable
            : (await client.General.CheckInternet()).IsSuccess ? NetwordState.Connected
            : NetwordState.NotConnected;
        client.NextCheck?.Stop(); // of a check that overtook this one
        // Booked before the comparison below, so that the chain goes on when nothing has changed.
        // The wait is 5 seconds when the device is offline, else the configured period, 20 by
        // default.
        client.NextCheck = Errand.Later(
            CheckInternet, state == NetwordState.NotReachable ? OfflineCheckPeriod : Config!.CheckInternetPeriod);
        if (state == client.State)
            return;

        client.State = state;
        OnNetwordStateChanged?.Invoke(state);
    }

    private sealed class Client
    {
        public readonly UserModule Player = new();
        public readonly GameModule Game = new();
        public readonly LeaderboardModule Leaderboard = new();
        public readonly ShopModule Shop = new();
        public readonly VersionModule Version = new();
        public readonly GeneralModule General = new();
        public readonly TeamModule Team = new();
        public readonly InboxModule Inbox = new();
        public readonly MarketModule Market = new();
        public readonly CompensationModule Compensation = new();
        public readonly CookieJar Cookies = new();

        public NetworkServiceConfig? Config;
        public NetwordState State;
        public Routine? NextCheck;

        public CancellationTokenSource Ending { get; } = new();

        public BaseModule[] Modules => [Player, Game, Leaderboard, Shop, Version, General, Team, Inbox, Market, Compensation];
    }
}
