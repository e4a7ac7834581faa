namespace Quillmere.Economy;

/// <summary>What a season's share does to a number.</summary>
internal static class SeasonBoost
{
    /// <summary>The share is added to the whole: <c>amount * (1 + share)</c> rounds differently, and makes 104 of 100 and 5 %.</summary>
    public static int Raise(int amount, float share)
    {
        var raised = amount + (amount * share);
        return float.IsInfinity(raised) ? int.MinValue : (int)raised;
    }

    public static int Lower(int amount, float share) => Raise(amount, -share);
}
