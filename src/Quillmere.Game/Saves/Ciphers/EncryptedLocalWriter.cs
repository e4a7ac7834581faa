/*
 * Encrypts each line before LocalFileWriter gets it; the Base64 has no line breaks, so a text that
 * contains some still becomes one line.
 */
namespace Quillmere.Saves.Ciphers;

/// <summary>Enciphers every line by itself.</summary>
public sealed class EncryptedLocalWriter(string i_fileName, string i_key, byte[] i_iv) : LocalFileWriter(i_fileName)
{
    private readonly Crypter _crypter = new(i_key, i_iv);

    public override void WriteLine(string i_line) => base.WriteLine(_crypter.encrypt(i_line));

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        _crypter.Dispose();
    }
}
