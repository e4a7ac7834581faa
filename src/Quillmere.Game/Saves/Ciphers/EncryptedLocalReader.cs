/*
 * Decrypts the lines of a local file as ReadLine hands them out; ReadToEnd still gives the stored,
 * enciphered text.
 */
namespace Quillmere.Saves.Ciphers;

/// <summary>Reads what <see cref="EncryptedLocalWriter"/> wrote with the same key.</summary>
public sealed class EncryptedLocalReader(string i_fileName, string i_key, byte[] i_iv) : LocalFileReader(i_fileName)
{
    private readonly Crypter _crypter = new(i_key, i_iv);

    /// <summary>
    /// An empty line gives an empty text, so null still means the end.
    /// </summary>
    public override string? ReadLine() => base.ReadLine() is { } line ? _crypter.decrypt(line) : null;

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        _crypter.Dispose();
    }
}
