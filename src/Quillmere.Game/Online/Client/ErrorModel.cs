using System.Text.Json.Serialization;

namespace Quillmere.Online;

/// <summary>Why a call failed. The code is the client's own or the one in the server's answer, seldom the HTTP status.</summary>
public class ErrorModel(string? message, int code)
{
    public static ErrorModel NotInitializedError { get; } = new("Not Initialized Error", 412);

    /// <summary>There was no usable answer.</summary>
    public static ErrorModel NotDefinedError { get; } = new("Not Defined Error", 404);

    /// <summary>The same, but there is a server, and it doesn't know the call.</summary>
    public static ErrorModel UnknownCallError { get; } = new("Not Defined Error", 404) { IsUnknownCall = true };

    /// <summary>The same, but somebody has said no, though without a word. It may not have been the server.</summary>
    public static ErrorModel DenialError { get; } = new("Not Defined Error", 404) { IsDenial = true };

    public static ErrorModel ParseDataError { get; } = new("Parse Data Error", 451);

    public static ErrorModel VersionError { get; } = new("Version Not Checked or not Safe", 426);

    public static ErrorModel RequestTimeOutError { get; } = new("Request Time Out", 408);

    public static ErrorModel ApiNotConfigured { get; } = new("This Api not configured", 428) { IsUnknownCall = true };

    public static ErrorModel ApiCallBadFormat { get; } = new("This Api called in bad format", 405);

    public static ErrorModel NotAuthorizedError { get; } = new("Not Authorized yet", 401);

    public static ErrorModel NullError { get; } = new("No Response Set", 444);

    /// <summary>The server itself has said no, and will say so again.</summary>
    [JsonIgnore]
    public bool IsRefusal { get; internal set; }

    /// <summary>
    /// A no in whatever form, also one that a log-in may change. Enough to stop asking where nothing gets lost by it; where something
    /// does, only <see cref="IsRefusal"/> is.
    /// </summary>
    [JsonIgnore]
    public bool IsDenial { get; internal set; }

    /// <summary>Where we ask there is no such call, so it can't tell us anything.</summary>
    [JsonIgnore]
    public bool IsUnknownCall { get; internal set; }

    public string? Message => message;

    public int Code => code;

    /// <summary>Whether the same question may be answered otherwise the next time.</summary>
    internal static bool MayPass(long status) => status is 401 or 408 or 425 or 429 or (>= 500 and <= 599);

    internal static bool Denies(long status) => status == 401 || !MayPass(status);
}

/// <summary>A failure inside the server.</summary>
public sealed class ExceptionModel(string? message, int code, string? exception) : ErrorModel(message, code)
{
    public static ExceptionModel NotDefinedExpetion { get; } = new("NotDefinedExpetion", -1, "");

    public string? Exception => exception;
}
