/*
 * Plays a payment gateway over HTTP. Announce opens an order under a new authority, Pay marks it
 * as paid when the player follows the page's link, and Verify confirms it to the game. The
 * requests share _orders, with _verified noting which orders were confirmed. Connect points the
 * game's settings at these routes, unless there is no store or it is of the Editor kind, and
 * Dispose puts the former settings back.
 */
using System.Collections.Concurrent;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Market;
using Quillmere.Market.Gateway;

namespace Quillmere.StandIns;

/// <summary>The gateway, its page, and a service that echoes the caller's address. It serves builds whose store is such a kind.</summary>
public sealed class PaymentGateway : StandIn, IDisposable
{
    public const string Card = "502229******5995";

    /// <summary>
    /// Makes marking an order and writing the file one step, so two payments cannot write the file
    /// at once.
    /// </summary>
    private readonly Lock _paying = new();
    /// <summary>
    /// Used as a set: only the presence of the authority matters, not the value.
    /// </summary>
    private readonly ConcurrentDictionary<string, bool> _verified = new();
    private ConcurrentDictionary<string, Order> _orders = new();
    private Action? _undo;

    /// <summary>It takes the money, and its answer never arrives.</summary>
    public bool LosesItsAnswers { get; set; }

    /// <summary>It answers questions about payments with an error of its own, which says nothing about them.</summary>
    public bool IsBusy { get; set; }

    /// <summary>
    /// Null without a folder. File.Exists answers false to null, so Connect then starts with no
    /// saved orders.
    /// </summary>
    private string? OrdersFile => World.Folder is { } folder ? Path.Combine(folder, "gateway.json") : null;

    public void Dispose() => _undo?.Invoke();

    /// <summary>What the link on the page does.</summary>
    public bool Pay(string authority)
    {
        lock (_paying)
        {
            if (!_orders.TryGetValue(authority, out var order))
                return false;

            // Orders are immutable, so a paid copy replaces the old one; paying again changes
            // nothing and still returns true. The file is written only here, with all orders, so
            // an unpaid one reaches it when some other is paid.
            _orders[authority] = order with { IsPaid = true };
            if (OrdersFile is not null)
                File.WriteAllText(OrdersFile, Json.Write(_orders));
            return true;
        }
    }

    protected internal override void Serve(WebApplication server)
    {
        server.MapGet("/gateway/address", static (HttpContext call) => call.Connection.RemoteIpAddress?.ToString());
        server.MapPost("/gateway/request", async (HttpRequest call) => Announce(await Read<InitializationParameters>(call)));
        server.MapPost("/gateway/verify", async (HttpRequest call) => Verify(await Read<VerificationParameters>(call)));
        server.MapGet("/gateway/page/{authority}", (string authority) => _orders.TryGetValue(authority, out var order)
            ? Page($"<a href=\"/gateway/pay/{order.Authority}\">Pay {order.Amount} toman</a>, or go back to the game to pay nothing.")
            : Results.NotFound());
        server.MapGet("/gateway/pay/{authority}", (string authority) =>
            Pay(authority) ? Page("Paid. Go back to the game.") : Results.NotFound());
    }

    protected internal override void Connect(Stage stage)
    {
        if (!World.Has<Store>() || World.Get<Store>().Type == MarketType.Editor)
            return;

        if (File.Exists(OrdersFile))
            _orders = Json.Read<ConcurrentDictionary<string, Order>>(File.ReadAllText(OrdersFile)) ?? [];

        var (settings, here) = (ZarinpalSettings.Load(), $"{World.Address}/gateway");
        var before = (settings.PaymentRequest, settings.PaymentVerification, settings.PayUrl);
        // Only the first Connect sets this; a later one would otherwise record the gateway's own
        // addresses as the former ones. In the page address below, the doubled braces leave a
        // literal {0} for the authority.
        _undo ??= () => (settings.PaymentRequest, settings.PaymentVerification, settings.PayUrl) = before;
        (settings.PaymentRequest, settings.PaymentVerification, settings.PayUrl) =
            ($"{here}/request", $"{here}/verify", $"{here}/page/{{0}}");
        // Compares the exact type, so a device of a derived class, including the one set here
        // earlier, is left in place.
        if (Device.Current.GetType() == typeof(Device))
            Device.Current = new DeviceInRegion();
        stage.Scenes.Arrived += Configure;

        void Configure(string left, string arrived)
        {
            if (IpManager.instance is not { } region)
                return;

            (region.RequestIPAddressURL, region._list) = ([$"{here}/address"], [new() { ip1 = "127.0.0.0", ip2 = "127.255.255.255" }]);
            stage.Scenes.Arrived -= Configure;
        }
    }

    private static async Task<T?> Read<T>(HttpRequest call)
    {
        using var reader = new StreamReader(call.Body);
        return Json.Read<T>(await reader.ReadToEndAsync());
    }

    private static IResult Page(string html) => Results.Content($"<h1>Pretended gateway</h1><p>{html}</p>", "text/html");

    private static IResult Success(ResultBase.Data data) => Results.Text(Json.Write(new { data, errors = Array.Empty<int>() }));

    /// <summary>
    /// Mirrors Success: there errors is an empty array, here data is, and errors becomes an object
    /// with the code.
    /// </summary>
    private static IResult Refusal(int code) =>
        Results.Text(Json.Write(new { data = Array.Empty<int>(), errors = new { code } }), statusCode: StatusCodes.Status400BadRequest);

    private IResult Announce(InitializationParameters? asked)
    {
        // The pattern also refuses a body that was read as null, besides amounts of zero or less.
        if (asked is not { amount: > 0 })
            return Refusal(-9);

        // The cast makes the hash non-negative, at most 4,294,967,295, so the reference lies
        // between 10,000,000,000 and 14,294,967,295: eleven digits, too large for an int.
        var order = new Order(Guid.NewGuid().ToString("N"), asked.amount, Reference: (uint)Guid.NewGuid().GetHashCode() + 10_000_000_000);
        _orders[order.Authority] = order;
        return Success(new() { code = 100, authority = order.Authority });
    }

    /// <summary>
    /// The first check that applies gives the answer. An unpaid order of 5000 asked about with 4000
    /// yields -51; only once it is paid does the wrong amount yield -50.
    /// </summary>
    private IResult Verify(VerificationParameters? asked) =>
        IsBusy ? Refusal(-12)
        : !_orders.TryGetValue(asked?.authority ?? "", out var order) ? Refusal(-54)
        : !order.IsPaid ? Refusal(-51)
        : order.Amount != asked!.amount ? Refusal(-50)
        : Confirm(order);

    private IResult Confirm(Order order)
    {
        // Recorded before the answer may be lost, so a caller that got the 504 and asks again
        // receives 101. TryAdd lets only one of two simultaneous calls get 100.
        var code = _verified.TryAdd(order.Authority, true) ? 100 : 101; // 101 says that it was confirmed before
        return LosesItsAnswers ? Results.StatusCode(StatusCodes.Status504GatewayTimeout)
            : Success(new() { code = code, ref_id = order.Reference, card_pan = Card, card_hash = "1EBE3EBEBE35C7EC" });
    }

    private sealed record Order(string Authority, int Amount, long Reference, bool IsPaid = false);

    private sealed class DeviceInRegion : Device
    {
        public override string TimeZoneName => "IRST";
    }
}
