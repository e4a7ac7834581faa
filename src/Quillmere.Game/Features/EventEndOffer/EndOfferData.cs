namespace Quillmere.Features.EventEndOffer;

/// <summary>What a missed prize costs.</summary>
public sealed class EndOfferData
{
    /// <summary>Gems for each step of the ladder up to it.</summary>
    public int stepCost;
}
