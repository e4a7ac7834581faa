/*
 * Turns a value into JSON, enciphers it if a cryptographer is set and gives it to a StoreFile;
 * loading takes the same steps backwards. Name and path are settled in the constructor. Subclasses
 * can replace the two conversion steps, while TextOf and Understand, which surround them, stay the
 * same for the plain and the async methods.
 */
using System.Text.Json;
using System.Threading.Tasks;
using Quillmere.Engine.Storage;

namespace Quillmere.Saves.Stores.Generic;

/// <summary>Keeps one value as JSON in a file, enciphered if asked to; or appends one after the other, as a log.</summary>
public class FileHandler<T> : IFileHandler<T>
{
    private readonly StoreFile _file;

    public FileHandler(Action<FileOptionsBuilder>? setupAction = null)
    {
        var builder = new FileOptionsBuilder();
        setupAction?.Invoke(builder);
        Options = builder.Options;
        // Without a name in the options the type gives one: a handler of int would use
        // System.Int32, hashed if the options say so.
        FileName = StoreFile.NameOf(string.IsNullOrEmpty(Options.FileName) ? typeof(T).ToString() : Options.FileName, Options.HashFileName);
        FilePath = StoreFile.PathOf(FileName, Options.Path);
        _file = new StoreFile(FilePath);
    }

    public string FileName { get; }

    public string FilePath { get; }

    public FileOptions Options { get; }

    public T? Load() => Understand(_file.Read());

    public async Task<T?> LoadAsync() => Understand(await _file.ReadAsync());

    public bool Save(T content, bool writeLine = false) => _file.Write(() => TextOf(content, writeLine), Options.Append);

    /// <summary>The value is turned into text before this returns.</summary>
    public Task<bool> SaveAsync(T content, bool writeLine = false) => _file.WriteAsync(() => TextOf(content, writeLine), Options.Append);

    public bool IsFileExists() => HWFileHandler.Exists(FilePath);

    public bool DeleteFile() => HWFileHandler.Delete(FilePath);

    /// <summary>
    /// An override may throw on bad text: Understand catches what StoreFile.IsFailure accepts and
    /// lets the rest through.
    /// </summary>
    protected virtual T? Deserilize(string serializedData)
    {
        // Deciphering comes before parsing, the reverse of Serialize; without a cryptographer the
        // text is taken as JSON directly.
        var json = Options.Cryptographer?.Decrypt(serializedData) ?? serializedData;
        if (Options.JsonConverter is not { } converter)
            return Json.Read<T>(json);

#pragma warning disable CA1869 // the converter may be changed between two loads, and a store is loaded once or twice in a run
        // Works on a copy, so the converter of this handler doesn't get into the options that
        // others share.
        var options = new JsonSerializerOptions(Json.Options);
#pragma warning restore CA1869
        // The serializer takes the first converter that fits the type, so at the front this one
        // wins over those copied from the shared options.
        options.Converters.Insert(0, converter);
        return JsonSerializer.Deserialize<T>(json, options);
    }

    protected virtual string Serialize(T objectToSerialize)
    {
        var json = Json.Write(objectToSerialize);
        return Options.Cryptographer?.Encrypt(json) ?? json;
    }

    /// <summary>
    /// The line break is added after Serialize and so stays outside the enciphered text.
    /// </summary>
    private string TextOf(T content, bool writeLine) => Serialize(content) + (writeLine ? Environment.NewLine : "");

    /// <summary>
    /// Gives default both when there is no text and when the text can't be understood; for int that
    /// is 0, which looks just like a stored 0. Only the second case is reported and passed to
    /// KeepDamaged.
    /// </summary>
    private T? Understand(string? text)
    {
        try
        {
            return text is null ? default : Deserilize(text);
        }
        catch (Exception exception) when (StoreFile.IsFailure(exception))
        {
            _file.Report(exception);
            _file.KeepDamaged();
            return default;
        }
    }
}
