namespace Quillmere.Saves.Ciphers;

/// <summary>The texts that keys are made from when the caller gives none.</summary>
public interface ICryptographySettings
{
    string PublicKey { get; }

    string PrivateKey { get; }
}
