namespace Quillmere.Saves.Ciphers;

/// <summary>Turns texts into texts that can't be read without the key, and back. An empty text is an error.</summary>
public interface ICryptographer
{
    string Encrypt(string plainText);

    string Decrypt(string cipherText);
}
