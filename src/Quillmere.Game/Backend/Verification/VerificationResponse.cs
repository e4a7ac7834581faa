/*
 * Turns the JSON answer of the verification server into a status, an error type and a message.
 * Read parses the text into the private Sent record, maps its words to the enums and throws
 * JsonException when they make no sense together. VerifierAbstract.ParseResponse catches that
 * exception, so callers of Verify get an error value instead.
 */
using System.Text.Json;
using Quillmere.Engine.Storage;

namespace Quillmere.Backend.Verification;

public enum VerificationStatus { Ok, Error }

public enum VerificationErrorType { None, Unknown, Http, Timeout, Server, Service, WrongBundleId, WrongProductId, InvalidReceipt }

public sealed record VerificationError(VerificationErrorType type, string? message);

/// <summary>What the verification server says of a receipt.</summary>
public sealed record VerificationResponse(VerificationStatus status, VerificationErrorType type, string? message)
{
    /// <summary>Only an answer that says "OK" is one.</summary>
    /// <exception cref="JsonException">The text is no such answer.</exception>
    public static VerificationResponse Read(string? json)
    {
        var sent = Json.Read<Sent>(json) ?? throw new JsonException("The answer is empty.");
        // The comparison is exact: "ok" or a missing status counts as Error.
        var status = sent.Status == "OK" ? VerificationStatus.Ok : VerificationStatus.Error;
        var type = sent.Type switch
        {
            null => VerificationErrorType.None,
            "SERVER_ERROR" => VerificationErrorType.Server,
            "SERVICE_ERROR" => VerificationErrorType.Service,
            "INVALID_RECEIPT" => VerificationErrorType.InvalidReceipt,
            "WRONG_BUNDLE_ID" => VerificationErrorType.WrongBundleId,
            "WRONG_PRODUCT_ID" => VerificationErrorType.WrongProductId,
            _ => VerificationErrorType.Unknown,
        };
        // An error must name its type: status "ERROR" without a type throws, while "ERROR" with an
        // unlisted type gives Unknown.
        return (status, type) is (VerificationStatus.Error, VerificationErrorType.None)
            ? throw new JsonException("Status is error, but error type is invalid")
            : new VerificationResponse(status, type, sent.Message);
    }

    private sealed record Sent(string? Status, string? Type, string? Message);
}
