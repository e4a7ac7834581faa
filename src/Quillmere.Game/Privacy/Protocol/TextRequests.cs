namespace Quillmere.Privacy;

/// <summary>Asks for all texts of the dialogs in one language.</summary>
public class GetLanguageContentRESTRequest : AcceptToSRESTRequest
{
    /// <summary>The header once more.</summary>
    public string? Hash;
}

public sealed class GetTextRESTRequest : GetLanguageContentRESTRequest
{
    public string? TextKey;

    public override bool Validate() => base.Validate() && !string.IsNullOrEmpty(TextKey);
}
