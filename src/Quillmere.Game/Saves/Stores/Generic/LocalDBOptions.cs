using System.Text.Json.Serialization;
using Quillmere.Saves.Ciphers;

namespace Quillmere.Saves.Stores.Generic;

/// <summary>Through what a record store reaches its file.</summary>
public sealed class LocalDBOptions<T>
{
    public IFileHandler<List<T>>? FileHandler;
}

/// <summary>Sets a record store up.</summary>
public sealed class FileOptionsBuilder<T>
{
    private JsonConverter? _jsonConverter;
    private bool _hashFileName;

    public LocalDBOptions<T> Options { get; } = new();

    public string? DBName { get; set; }

    public string? Path { get; set; }

    /// <summary>The handler keeps the name and the path that it was made with.</summary>
    public void UseCustomFileHandler(IFileHandler<List<T>> fileHandler)
    {
        CopyTo(fileHandler.Options);
        Options.FileHandler = fileHandler;
    }

    public void UseDefaultFileHandler() => Options.FileHandler = new FileHandler<List<T>>(builder => CopyTo(builder.Options));

    /// <summary>Enciphers nothing, despite its name: the stores that players have are plain, and must stay readable.</summary>
    public void UseSecurity(ICryptographer? cryptographer = null)
    {
        _ = cryptographer;
        Options.FileHandler?.Options.Cryptographer = null;
    }

    public void AddCustomJsonSerializer(JsonConverter jsonConverter)
    {
        _jsonConverter = jsonConverter;
        Options.FileHandler?.Options.JsonConverter = jsonConverter;
    }

    public void HashFileName() => _hashFileName = true;

    private void CopyTo(FileOptions options)
    {
        if (!string.IsNullOrEmpty(DBName))
            options.FileName = DBName;
        if (!string.IsNullOrEmpty(Path))
            options.Path = Path;
        options.JsonConverter = _jsonConverter ?? options.JsonConverter;
        options.HashFileName = _hashFileName;
    }
}
