/*
 * Settles name, path and options once in the constructor and then passes text between the caller
 * and a StoreFile, through the cipher if there is one. The binary methods are the text methods
 * with a UTF-8 conversion around them, and the async ones take the same steps as the others.
 */
using System.Text;
using System.Threading.Tasks;

namespace Quillmere.Saves.Stores;

/// <summary>Reads and writes the text of one file, enciphered if asked to.</summary>
public sealed class FileHandler : IFileHandler
{
    private readonly StoreFile _file;

    public FileHandler(string fileName, Action<FileOptionsBuilder>? setupAction = null)
    {
        // The caller's setup has to run before the name and path are worked out, because both
        // depend on the options.
        var builder = new FileOptionsBuilder();
        setupAction?.Invoke(builder);
        Options = builder.Options;
        FileName = StoreFile.NameOf(fileName, Options.HashFileName);
        FilePath = StoreFile.PathOf(FileName, Options.Path);
        _file = new StoreFile(FilePath);
    }

    public string FileName { get; }

    public string FilePath { get; }

    public FileOptions Options { get; }

    public string? Load() => Decipher(_file.Read());

    public byte[]? LoadBinary() => BytesOf(Load());

    public async Task<string?> LoadAsync() => Decipher(await _file.ReadAsync());

    public async Task<byte[]?> LoadBinaryAsync() => BytesOf(await LoadAsync());

    /// <summary>
    /// The enciphering is handed over as a function, so it runs inside StoreFile's write and not
    /// before it.
    /// </summary>
    public bool Save(string content) => _file.Write(() => Encipher(content), Options.Append);

    /// <summary>
    /// The bytes must be UTF-8 text, since they pass through a string on their way to the file.
    /// </summary>
    public bool Save(byte[] data) => Save(Encoding.UTF8.GetString(data));

    public Task<bool> SaveAsync(string content) => _file.WriteAsync(() => Encipher(content), Options.Append);

    public Task<bool> SaveAsynce(byte[] data) => SaveAsync(Encoding.UTF8.GetString(data));

    public bool IsFileExists() => HWFileHandler.Exists(FilePath);

    public bool DeleteFile() => HWFileHandler.Delete(FilePath);

    private static byte[]? BytesOf(string? text) => text is null ? null : Encoding.UTF8.GetBytes(text);

    /// <summary>
    /// Without a cryptographer the left side is null, and the text goes on unchanged.
    /// </summary>
    private string Encipher(string text) => Options.Cryptographer?.Encrypt(text) ?? text;

    /// <summary>What can't be deciphered comes as it was read.</summary>
    private string? Decipher(string? text)
    {
        try
        {
            // Null from the file stays null, so callers can tell it from empty text.
            return text is null ? null : Options.Cryptographer?.Decrypt(text) ?? text;
        }
        catch (Exception exception) when (StoreFile.IsFailure(exception))
        {
            _file.Report(exception);
            return text;
        }
    }
}
