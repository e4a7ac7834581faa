using Quillmere.Engine;

namespace Quillmere.Backend.Offers;

/// <summary>How often the player has had an offer, and when it last ended.</summary>
public sealed class HistoricOffer
{
    public string offerID = "";
    public int showCounter;

    /// <summary>In UTC.</summary>
    public DateTime expireDate;

    public void IncreaseShowCounter() => (showCounter, expireDate) = (showCounter + 1, Clock.Current.UtcNow);

    public bool HasCooldown(int cooldownSeconds) => (Clock.Current.UtcNow - expireDate).TotalSeconds < cooldownSeconds;

    public bool CanShowAgain(int maxShowCount, int cooldownSeconds) => showCounter < maxShowCount && !HasCooldown(cooldownSeconds);
}
