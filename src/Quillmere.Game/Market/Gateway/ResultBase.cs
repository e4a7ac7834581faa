/*
 * Gives the gateway's JSON its shape: Payment writes the parameter records, reads the answers into
 * the two results, and goes by IsSuccessful.
 */
using System.Text.Json.Serialization;

namespace Quillmere.Market.Gateway;

// What is said to the gateway and what it answers. The names are those of its JSON.
public sealed record InitializationParameters(string merchant_id, int amount, string callback_url, string description, string? metadat =
    null);

public sealed record VerificationParameters(string merchant_id, int amount, string? authority);

public abstract class ResultBase
{
    private const int Paid = 100;
    private const int VerifiedBefore = 101;

    public Data? data;
    public Error? errors;

    /// <summary>
    /// Code 101 counts as well, so a payment that is verified a second time is still paid. Missing
    /// data gives false; after true, data is not null.
    /// </summary>
    [JsonIgnore]
    public bool IsSuccessful => data?.code is Paid or VerifiedBefore;

    public sealed class Data
    {
        public int code;
        public string? message;
        public string? fee_type;
        public int fee;
        public string? authority;
        public long ref_id;
        public string? card_pan;
        public string? card_hash;
    }

    public sealed class Error
    {
        public int code;
        public string? message;
    }
}

public sealed class InitializationResult : ResultBase;

public sealed class VerificationResult : ResultBase;
