using Quillmere.Services.Factories;

namespace Quillmere.Market.Stores;

/// <summary>Finds the controller of a store by its name.</summary>
public static class MarketControllerFactory
{
    private static readonly Factory<IMarketController> _own = new("Controller");
    private static readonly Dictionary<MarketType, Func<IMarketData, IPurchaseLogger, IMarketController>> _pluggedIn = [];

    /// <summary>For a store whose controller is no part of the game.</summary>
    public static void PlugIn(MarketType type, Func<IMarketData, IPurchaseLogger, IMarketController> create) => _pluggedIn[type] = create;

    /// <summary>None, after a report, when the store has no controller.</summary>
    public static IMarketController? Create(IMarketData data, IPurchaseLogger logger) => _pluggedIn.TryGetValue(data.Type, out var create)
        ? create(data, logger)
        : _own.CreateInstance(NameOf(data.Type), data, logger);

    internal static void Reset() => _pluggedIn.Clear();

    private static string NameOf(MarketType type) => type switch
    {
        MarketType.None => "Empty",
        MarketType.Zarinpal_Web => "Zarinpal",
        _ => type.ToString(),
    };
}
