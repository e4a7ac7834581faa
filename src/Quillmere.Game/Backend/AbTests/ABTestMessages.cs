using Quillmere.Services.Utilities;

namespace Quillmere.Backend.AbTests;

// What the test platform is asked and answers; the fields are the members of the JSON.

public abstract class BaseRequest
{
    public string? AppID;
    public string? AppVersion;
    public string? Platform;
    public string? UserID;
    public string RequestKey = Guid.NewGuid().ToString();
    public long RequestTimestamp = TimeUtils.GetEpochTimestamp();
}

public sealed class RegisterRequest : BaseRequest
{
    public string? UserType;
}

public sealed class NotifyStatusRequest : BaseRequest
{
    public string? TestKey;
    public string? TestInstanceStatus;
    public string? Reason;
}

public sealed class GetTestStatusRequest : BaseRequest
{
    public string? TestKey;
}

public abstract class BaseResponse
{
    /// <summary>"ok" or "error".</summary>
    public string? ResponseStatus;

    public string ResponseKey = Guid.NewGuid().ToString();
    public long ResponseTimestamp = TimeUtils.GetEpochTimestamp();
}

public sealed class ErrorResponse : BaseResponse
{
    public int ErrorCode;
    public string? ErrorMessage;
}

public sealed class RegisterResponse : BaseResponse
{
    public ABTestInstanceData? TestData;
}

public sealed class NotifyStatusResponse : BaseResponse
{
    public string? TestKey;
    public string? TestInstanceStatus;
}

public sealed class GetTestStatusResponse : BaseResponse
{
    public string? TestStatus;
}
