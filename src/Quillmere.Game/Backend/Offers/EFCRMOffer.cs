using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Quillmere.Engine;
using Quillmere.Languages;
using Quillmere.Services.Rest;

namespace Quillmere.Backend.Offers;

/// <summary>
/// An offer as the game keeps it; the fields are the members of its JSON. Offers are read anew whenever one ends, so those
/// of the same id count as equal.
/// </summary>
public sealed class EFCRMOffer
{
    public string Id = "";
    public string OfferType = "";

    /// <summary>Its row in the catalogue of packs.</summary>
    public string BundleId = "";

    /// <summary>A text, or a JSON object from language codes to texts; so is the description.</summary>
    public string Name = "";

    public Dictionary<string, string>? NameTranslations;
    public bool IsOneTime;
    public TimeSpan Duration;
    public int Price;

    /// <summary>0.25 is a quarter.</summary>
    public float Savings;

    public string Description = "";
    public Dictionary<string, string>? DescriptionTranslations;
    public string ImageLink = "";
    public string Currency = "";
    public List<OfferItem> OfferedItems = [];
    public string TimerId = "";

    /// <summary>When it was first shown, in UTC.</summary>
    public DateTime StartDate;

    public string LocalizedPrice = "";

    /// <summary>In seconds.</summary>
    public double RemainingTime;

    /// <summary>How often the player may get it.</summary>
    public int ShowCount;

    /// <summary>Seconds from its end until it may come again.</summary>
    public int CooldownAfterPrevious;

    /// <summary>Offers stored before there was this field had all been shown.</summary>
    public bool IsShowed = true;

    public EFCRMOffer() { }

    public EFCRMOffer(CRMOffer offer)
    {
        (Id, OfferType, BundleId) = (offer.Id ?? "", offer.OfferType ?? "", offer.BundleId ?? "");
        (Name, Description, ImageLink) = (offer.Name ?? "", offer.Description ?? "", offer.ImageLink ?? "");
        (IsOneTime, Duration, IsShowed) = (offer.IsOneTime, offer.Duration, false);
        (Price, Savings, Currency) = (offer.Price, offer.Savings, offer.Currency ?? "");
        (NameTranslations, DescriptionTranslations) = (TranslationsIn(Name), TranslationsIn(Description));
        OfferedItems = HWRESTUtils.TryParse<List<OfferItem>>(offer.OfferedItems)?.FindAll(static item => item is not null) ?? [];

        var data = HWRESTUtils.TryParse<Dictionary<string, JsonElement>>(offer.Data);
        (ShowCount, CooldownAfterPrevious) = (Number("showCount"), Number("cooldownAfterPrevious"));

        int Number(string key) => int.TryParse(data?.GetValueOrDefault(key).ToString(), CultureInfo.InvariantCulture, out var n) ? n : 0;
    }

    [JsonIgnore]
    public bool IsGemPurchase => Currency == "gem";

    [JsonIgnore]
    public bool HasImage =>
        ImageLink is { } link
            && (link.StartsWith("http://", StringComparison.Ordinal) || link.StartsWith("https://", StringComparison.Ordinal));

    /// <summary>Ready for a label, like the description.</summary>
    public string GetLocalizedName() => Localized(NameTranslations, Name);

    public string GetLocalizedDescription() => Localized(DescriptionTranslations, Description);

    public override bool Equals(object? obj) => obj is EFCRMOffer other && other.Id == Id;

    public override int GetHashCode() => Id.GetHashCode(StringComparison.Ordinal);

    public override string ToString() => Id;

    private static Dictionary<string, string>? TranslationsIn(string text) =>
        text.Trim(' ') is ['{', .., '}'] ? HWRESTUtils.TryParse<Dictionary<string, string>>(text) : null;

    private static string Localized(Dictionary<string, string>? translations, string plain)
    {
        var text = translations?.GetValueOrDefault(LanguageManager.CurrentLangaugeCode) ?? plain;
        return Stage.Current.Content.ShapeText?.Invoke(text, LanguageSource.languageIndex) ?? text;
    }
}
