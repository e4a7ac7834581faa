namespace Quillmere.Saves.Ciphers;

/// <summary>Texts that go before those of the settings when a <see cref="Cryptographer"/> makes its keys.</summary>
public sealed class Options
{
    public string? Publickey { get; set; }

    public string? Privatekey { get; set; }
}
