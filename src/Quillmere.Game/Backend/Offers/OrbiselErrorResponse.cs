/*
 * Describes a failed call, either as the platform sent it or as OrbiselAdapter made it.
 */
namespace Quillmere.Backend.Offers;

public sealed class OrbiselErrorResponse : OrbiselBaseResponse
{
    public int ErrorCode;
    public string? ErrorMessage;
}
