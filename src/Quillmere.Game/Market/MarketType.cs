namespace Quillmere.Market;

/// <summary>The store or payment gateway that a build sells through.</summary>
public enum MarketType
{
    None,
    PlayStore,
    AppStore,
    Cafebazaar_Engine,
    Myket,
    Zarinpal_Web,
    Telegram,
    Cafebazaar_Poolakey,
    Zarinpal_Android,
    Editor,
}
