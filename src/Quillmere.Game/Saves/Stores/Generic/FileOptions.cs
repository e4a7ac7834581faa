using System.Text.Json.Serialization;
using Quillmere.Core.Locators;
using Quillmere.Devices;
using Quillmere.Saves.Ciphers;

namespace Quillmere.Saves.Stores.Generic;

/// <summary>Where and how a handler keeps its value.</summary>
public sealed class FileOptions : Stores.FileOptions
{
    /// <summary>Without one the file is named after the type of the value.</summary>
    public string? FileName;

    /// <summary>Is asked only for reading.</summary>
    public JsonConverter? JsonConverter;
}

public sealed class FileOptionsBuilder
{
    public FileOptions Options { get; } = new();

    public string? FileName { get => Options.FileName; set => Options.FileName = value; }

    public string? Path { get => Options.Path; set => Options.Path = value; }

    public void AddCustomJsonSerializer(JsonConverter jsonConverter) => Options.JsonConverter = jsonConverter;

    /// <param name="cryptographer">None takes the registered one, or else one whose key is this device's.</param>
    public void UseSecurity(ICryptographer? cryptographer = null) => Options.Cryptographer = cryptographer
        ?? CServiceLocator.Resolve<ICryptographer>()
        ?? new Cryptographer(static keys => keys.Privatekey = Device.Current.UniqueId);

    public void HashFileName() => Options.HashFileName = true;

    public void Append() => Options.Append = true;
}
