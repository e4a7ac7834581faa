namespace Quillmere.Services.Rest;

public abstract class HWRESTBaseResponse
{
    public long ResponseTimestamp;

    /// <summary>The server's hash over <see cref="CreateValidationString"/>.</summary>
    public string? Header;
    public string? Status;

    public virtual bool Validate() => !string.IsNullOrEmpty(Status);

    /// <summary>The text whose hash proves that the answer is genuine; none when the answer can't be proved.</summary>
    public abstract string? CreateValidationString(string? sharedS);
}
