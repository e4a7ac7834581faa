using System.Security.Cryptography;
using System.Text;

namespace Quillmere.Saves.Ciphers;

/// <summary>Enciphers lines of local files with AES; a text without content stays empty.</summary>
public sealed class Crypter : IDisposable
{
    private readonly Aes _aes = Aes.Create();

    /// <param name="i_key">Two hexadecimal digits a byte; 16, 24 or 32 bytes.</param>
    /// <param name="i_iv">16 bytes.</param>
    public Crypter(string i_key, byte[] i_iv)
    {
        _aes.Padding = PaddingMode.ISO10126;
        _aes.Key = Convert.FromHexString(i_key.Trim());
        _aes.IV = i_iv;
    }

    public string encrypt(string? i_value) =>
        string.IsNullOrWhiteSpace(i_value)
            ? ""
            : Convert.ToBase64String(_aes.EncryptCbc(Encoding.UTF8.GetBytes(i_value), _aes.IV, _aes.Padding));

    public string decrypt(string? i_value) =>
        string.IsNullOrWhiteSpace(i_value)
            ? ""
            : Encoding.UTF8.GetString(_aes.DecryptCbc(Convert.FromBase64String(i_value), _aes.IV, _aes.Padding));

    public void Dispose() => _aes.Dispose();
}
