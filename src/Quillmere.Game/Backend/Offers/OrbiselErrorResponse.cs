namespace Quillmere.Backend.Offers;

public sealed class OrbiselErrorResponse
{
    public int ErrorCode;
    public string? ErrorMessage;
}
