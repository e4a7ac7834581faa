namespace Quillmere.Backend.AbTests;

/// <summary>The words that the test platform and its client have agreed on.</summary>
public static class ABTestConsts
{
    public const string ServiceName = "ABTest";
    public const string SdkVersion = "2.2.4";

    public const string Context = "ctx/abservice";
    public const string ForceDisableKey = "forcedisable";
    public const string RegisterLimitKey = "registertestcalltimelimit";
    public const string PolicyKey = "testimplementationpolicy";
    public const string ImplementationsKey = "testimplementations";
    public const string TimeoutKey = "abservicetimeoutvalue";

    public const string Ok = "ok";

    // The states of a test that the client acts on.
    public const string Published = "PUBLISHED";
    public const string Aborted = "ABORTED";
    public const string UsersReleased = "USERS_RELEASED";

    // The states of the player in it.
    public const string Assigned = "ASSIGNED";
    public const string Accepted = "ACCEPTED";
    public const string Rejected = "REJECTED";

    public const string ForcedToReject = "CLIENT_FORCED_TO_REJECT";
}

/// <summary>Why the client is in no test; the names are also the reasons that it gives the platform.</summary>
public enum ABTestError { UNKNOWN = 900, TIMEOUT, ALREADY_IN_TEST, HTTP_ERROR, INVALID_JSON, INVALID_VARIANT, NO_CLIENT_TEST_INSTANCE_IMPL }
