namespace Quillmere.Analytics;

/// <summary>What the player has earned or spent.</summary>
public sealed class CurrencyFlowParameters
{
    public CurrencyType Currency;
    public int Amount;
    public GameType GameType;
    public string? itemName;
}

public enum CurrencyType { Coin, Gem, Stone, Other }
