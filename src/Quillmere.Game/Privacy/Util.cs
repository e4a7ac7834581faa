/*
 * Lists two-letter country codes; each read of EEACountries builds a new array, so callers cannot
 * change one another's copy.
 */
namespace Quillmere.Privacy;

public static class Util
{
    /// <summary>Where Europe's law on personal data holds.</summary>
    public static string[] EEACountries =>
    [
        "BE", "BG", "CZ", "DK", "DE", "EE", "IE", "GR", "ES", "FR", "HR", "IT", "CY", "LV", "LT", "LU",
        "HU", "MT", "NL", "AT", "PL", "PT", "RO", "SI", "SK", "FI", "SE", "GB", "IS", "LI", "NO", "CH",
    ];
}
