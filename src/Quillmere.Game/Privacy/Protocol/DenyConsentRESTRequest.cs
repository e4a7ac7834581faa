/*
 * Carries the same fields as an acceptance, but is posted to "/consent/deny".
 */
namespace Quillmere.Privacy;

public sealed class DenyConsentRESTRequest : AcceptConsentRESTRequest;
