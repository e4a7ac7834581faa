namespace Quillmere.Privacy;

/// <summary>Asks for a code by mail, with which the player can have a copy of the data.</summary>
public class ShowPersonalDataRequestRESTRequest : AcceptToSRESTRequest
{
    public string? Email;

    public override bool Validate() => base.Validate() && !string.IsNullOrEmpty(Email);
}

public sealed class VerifyEmailForShowPersonalDataRESTRequest : ShowPersonalDataRequestRESTRequest
{
    public string? EmailVerificationCode;

    public override bool Validate() => base.Validate() && !string.IsNullOrEmpty(EmailVerificationCode);
}

public sealed class DeletePersonalDataRequestRESTRequest : ShowPersonalDataRequestRESTRequest;

public sealed class GetUserDataRESTRequest : ShowPersonalDataRequestRESTRequest;
