using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Quillmere.Engine.Storage;
using Quillmere.Services;

namespace Quillmere.Analytics.OwnSdk;

/// <summary>Enciphers lines of text, and files of such lines. The filler is random, so equal texts give different lines.</summary>
/// <param name="hexKey">Two digits a byte.</param>
/// <param name="initialVector">16 bytes.</param>
public sealed class Crypter(string hexKey, byte[] initialVector)
{
    private readonly byte[] _key = Convert.FromHexString(hexKey.Trim());

    public static Crypter FromSettings() =>
        new(ServiceSettings.Current.AnalyticsStoreKey, Convert.FromHexString(ServiceSettings.Current.AnalyticsStoreVector));

    /// <summary>What the disk, a damaged file or a wrong key cause.</summary>
    public static bool IsFileFault(Exception exception) =>
        exception is IOException or UnauthorizedAccessException or FormatException or CryptographicException or JsonException;

    /// <summary>A blank text gives an empty line.</summary>
    public string encrypt(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return "";

        using var aes = Cipher();
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(text), initialVector, PaddingMode.ISO10126));
    }

    public string decrypt(string? line)
    {
        if (string.IsNullOrWhiteSpace(line))
            return "";

        using var aes = Cipher();
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(line), initialVector, PaddingMode.ISO10126));
    }

    /// <summary>A missing file is made, empty.</summary>
    public List<string> ReadLines(string path)
    {
        if (!File.Exists(path))
            File.WriteAllBytes(path, []);
        return [.. Patience.Read(() => File.ReadAllLines(path)).Select(decrypt)];
    }

    public void WriteLines(string path, IEnumerable<string> lines) =>
        SafeFile.Write(path, Encoding.ASCII.GetBytes(string.Concat(lines.Select(line => encrypt(line) + "\n"))));

    private Aes Cipher()
    {
        var aes = Aes.Create();
        aes.Key = _key;
        return aes;
    }
}
