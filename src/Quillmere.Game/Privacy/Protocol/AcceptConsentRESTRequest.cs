/*
 * Adds the locale, without which Validate fails, to the shared request fields.
 */
namespace Quillmere.Privacy;

public class AcceptConsentRESTRequest : AcceptToSRESTRequest
{
    public string? Locale;

    public override bool Validate() => base.Validate() && !string.IsNullOrEmpty(Locale);
}
