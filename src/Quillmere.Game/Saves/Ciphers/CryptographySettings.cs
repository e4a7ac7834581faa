using System.Text.Json.Serialization;

namespace Quillmere.Saves.Ciphers;

/// <summary>The settings file of that name, which is in no repository; without it the made-up key of "CryptographySettings.example"
/// serves. Stores that were written under another key can't be read.</summary>
public sealed class CryptographySettings : ICryptographySettings
{
    [JsonInclude]
    [JsonPropertyName("_key")]
    private string Key { get; init; } = "";

    [JsonIgnore]
    public string PublicKey { get; private set; } = "";

    /// <summary>The key's characters in reverse.</summary>
    [JsonIgnore]
    public string PrivateKey { get; private set; } = "";

    public void Initialize()
    {
        PublicKey = Key;
        PrivateKey = string.Create(Key.Length, Key, static (reversed, key) =>
        {
            key.CopyTo(reversed);
            reversed.Reverse();
        });
    }
}
