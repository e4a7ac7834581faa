/*
 * Describes the answers that carry the player's data as a dictionary of JSON values. The base
 * class checks the needed keys, builds the text for the proof and reads single values; the derived
 * types add nothing and only tell the answers apart.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Quillmere.Services.Rest;

namespace Quillmere.Privacy;

/// <summary>Most answers tell what the server knows of the player.</summary>
public abstract class UserDataResponse : HWRESTBaseResponse
{
    public Dictionary<string, JsonNode?>? userdata;

    /// <summary>
    /// A key with a null value passes. "email" isn't among them, so its readers must expect it to
    /// be absent.
    /// </summary>
    private static readonly string[] _neededKeys = ["appId", "appVersion", "language", "platform", "sdkVersion", "userId"];

    public override bool Validate() => base.Validate() && userdata is not null && Array.TrueForAll(_neededKeys, userdata.ContainsKey);

    /// <summary>
    /// Follows the order of the request's header, but with the response's own timestamp. Without
    /// user data there is nothing to prove, and the result is null.
    /// </summary>
    public override string? CreateValidationString(string? sharedS) => userdata is { Count: > 0 }
        ? string.Join('-', TextOf("appId"), TextOf("appVersion"), TextOf("language"), TextOf("platform"),
            ResponseTimestamp.ToString(CultureInfo.InvariantCulture), TextOf("sdkVersion"), TextOf("userId"), sharedS)
        : null;

    /// <summary>Empty for what is absent.</summary>
    public string TextOf(string key) => userdata?.GetValueOrDefault(key)?.ToString() ?? "";
}

public sealed class AcceptToSRESTResponse : UserDataResponse;

public sealed class AcceptConsentRESTResponse : UserDataResponse;

public sealed class DenyConsentRESTResponse : UserDataResponse;

public sealed class ShowPersonalDataRequestRESTResponse : UserDataResponse;

public sealed class VerifyEmailForShowPersonalDataRESTResponse : UserDataResponse;

public sealed class DeletePersonalDataRequestRESTResponse : UserDataResponse;

public sealed class GetUserDataRESTResponse : UserDataResponse;
