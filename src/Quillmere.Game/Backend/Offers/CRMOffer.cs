/*
 * Carries an offer's values from OrbiselAssignmentsVariables into plain fields, with the item list
 * and extra data left as unparsed text.
 */
namespace Quillmere.Backend.Offers;

/// <summary>An offer as the platform made it; what its texts hold is the game's business.</summary>
public sealed class CRMOffer
{
    public string? Id;
    public string? OfferType;
    public string? BundleId;
    public string? Name;
    public bool IsOneTime;
    public TimeSpan Duration;

    /// <summary>JSON, like <see cref="Data"/>.</summary>
    public string? OfferedItems;

    public int Price;
    public float Savings;
    public string? Description;
    public string? ImageLink;
    public string? Currency;
    public string? Data;

    public CRMOffer() { }

    /// <summary>
    /// Copies the values as they are, except the duration, which arrives in seconds: 86400 becomes
    /// a TimeSpan of one day. Nothing is checked here, so texts may still be null.
    /// </summary>
    public CRMOffer(OrbiselAssignmentsVariables variables)
    {
        (Id, OfferType, BundleId, IsOneTime) = (variables.Id, variables.OfferType, variables.BundleId, variables.IsOneTime);
        (Name, Description, ImageLink) = (variables.Name, variables.Description, variables.ImageLink);
        (Price, Savings, Currency) = (variables.Price, variables.Savings, variables.Currency);
        (Duration, OfferedItems, Data) = (TimeSpan.FromSeconds(variables.Duration), variables.Items, variables.Data);
    }
}
