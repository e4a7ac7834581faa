/*
 * Describes a failed request; its validation string is null, so validateAPIResponse can't accept
 * it as a genuine answer.
 */
namespace Quillmere.Services.Rest;

public sealed class HWRESTErrorResponse : HWRESTBaseResponse
{
    public int ErrorCode;
    public string? ErrorMessage;
    public string? AdditionalPayload;

    public override bool Validate() => base.Validate() && ErrorCode >= 0 && !string.IsNullOrEmpty(ErrorMessage);

    public override string? CreateValidationString(string? sharedS) => null;
}
