/*
 * Turns single texts into Base64 and back through DES, with a key and a start vector that are both
 * derived from texts. The constructor takes these texts from the options or else from the
 * settings, which are loaded once and shared by the instances. Encrypt and Decrypt both run
 * through WithCipher, which checks that there is a key and makes a DES object for each call.
 */
using System.Security.Cryptography;
using System.Text;
using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Saves.Ciphers;

/// <summary>
/// Enciphers the texts of local stores with DES. Its keys are digits made from two texts, so the same texts always read the same stores.
/// </summary>
public sealed class Cryptographer : ICryptographer
{
    private const int KeyLength = 8;

    private static CryptographySettings? _settings;

    private readonly byte[]? _key;
    private readonly byte[]? _startVector;

    /// <param name="setupAction">May set texts of its own for the keys.</param>
    public Cryptographer(Action<Options>? setupAction = null)
    {
        // A failed load leaves the field null, so the next instance tries again.
        _settings ??= LoadSettings();
        if (_settings is null)
        {
            Reports.Error("SecuritySettings file Missed!");
            return;
        }

        var options = new Options();
        setupAction?.Invoke(options);
        _key = KeyOf(options.Publickey ?? _settings.PublicKey);
        // Privatekey makes only the start vector; DES uses one key both ways.
        _startVector = KeyOf(options.Privatekey ?? _settings.PrivateKey);
    }

    public string Encrypt(string plainText)
    {
        if (string.IsNullOrEmpty(plainText))
            throw new ArgumentException("plainText is null or empty");

        return WithCipher((des, start) => Convert.ToBase64String(des.EncryptCbc(plainText.GetBytes(), start)));
    }

    public string Decrypt(string cipherText)
    {
        if (string.IsNullOrEmpty(cipherText))
            throw new ArgumentException("cipherText is null or empty");

        var base64 = cipherText.Replace(' ', '+'); // what travelled through a form or an address lost its plus signs
        return WithCipher((des, start) => Encoding.UTF8.GetString(des.DecryptCbc(Convert.FromBase64String(base64), start)));
    }

    internal static void Reset() => _settings = null;

    private static CryptographySettings? LoadSettings()
    {
        var content = Stage.Current.Content;
        var settings = content.Asset<CryptographySettings>("CryptographySettings")
            ?? content.Asset<CryptographySettings>("CryptographySettings.example");
        // Fills PublicKey and PrivateKey, which the constructor reads, so it has to run before the
        // settings are returned.
        settings?.Initialize();
        return settings;
    }

    /// <summary>
    /// DES takes 8 bytes for the key and 8 for the start vector, so one length serves both.
    /// </summary>
    private static byte[] KeyOf(string text) => text.ToHashChars(KeyLength).GetBytes();

    private string WithCipher(Func<DES, byte[], string> use)
    {
        // An instance that was built without settings exists, but fails here at its first use.
        if (_key is null || _startVector is null)
            throw new CryptographicException("There is no key: the cryptography settings are missing.");

#pragma warning disable CA5351 // the format of the stores, not a protection against a determined reader
        using var des = DES.Create();
#pragma warning restore CA5351
        des.Key = _key;
        try
        {
            return use(des, _startVector);
        }
        catch (FormatException exception)
        {
            // Text that isn't Base64 so fails with the same type as a failed decryption.
            throw new CryptographicException(exception.Message, exception);
        }
    }
}
