/*
 * Defines the three exchanges with the moderation server and the shape of their questions and
 * answers. PulsegateService fills the requests and awaits the answers; a null answer counts there
 * as a failure. The requests add their own fields to what HWRESTBaseRequest carries, and Validate
 * names the fields that a message can't do without.
 */
using System.Threading.Tasks;
using Quillmere.Services.Rest;

namespace Quillmere.Social;

/// <summary>The way to the moderation server.</summary>
public interface IPulsegateAdapter
{
    Task<ReportUserResponse?> SubmitReportAsync(ReportUserRequest request);

    Task<UserStateResponse?> GetUserStateAsync(UserStateRequest request);

    Task<UserInformedResponse?> SetUserInformedAsync(UserInformedRequest request);
}

public sealed class ReportUserRequest : HWRESTBaseRequest
{
    public string? ReportedUserID;
    public string? ReportingReasonID;
    public string? ReportingReason;
    public string? Language;

    /// <summary>
    /// ReportingReason and Language may be empty: a reason from the fixed list needs no words of
    /// the player.
    /// </summary>
    public override bool Validate() => base.Validate() && !string.IsNullOrEmpty(ReportedUserID) && !string.IsNullOrEmpty(ReportingReasonID);
}

public sealed class UserStateRequest : HWRESTBaseRequest
{
    public string? Language;
}

public sealed class UserInformedRequest : HWRESTBaseRequest
{
    public string? IncidentTag;

    public override bool Validate() => base.Validate() && !string.IsNullOrEmpty(IncidentTag);
}

/// <summary>No answer of this server is signed.</summary>
public abstract class PulsegateResponse : HWRESTBaseResponse
{
    public override string CreateValidationString(string? sharedS) => "";
}

public sealed class ReportUserResponse : PulsegateResponse;

public sealed class UserStateResponse : PulsegateResponse
{
    public string? State;
    /// <summary>
    /// Becomes expireTimestamp in UserStateData: seconds since 1970, or null for a state without
    /// end.
    /// </summary>
    public long? ExpireTimeStamp;
    public string? ReasonId;
    public string? IncidentTag;
    public bool IsInformed;

    /// <summary>
    /// Tag, reason and expiry may be null and are copied so into UserStateData.
    /// </summary>
    public override bool Validate() => base.Validate() && !string.IsNullOrEmpty(State);
}

public sealed class UserInformedResponse : PulsegateResponse
{
    public string? IncidentTag;
    public string? PreviousState;
    public string? NewState;
    public long? ExpireTimeStamp;

    public override bool Validate() => base.Validate() && !string.IsNullOrEmpty(NewState);
}

public sealed class PublicInfoResponse : PulsegateResponse
{
    public string? Module;
    public string? Version;
}
