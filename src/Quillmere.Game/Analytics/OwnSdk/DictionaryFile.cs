using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading;
using Quillmere.Analytics.GameEvents;
using Quillmere.Engine.Storage;
using Quillmere.Services.Logging;

namespace Quillmere.Analytics.OwnSdk;

/// <summary>Small values in an enciphered file with a signature beside it. One that doesn't fit its signature counts as empty.</summary>
public sealed class DictionaryFile
{
    private const string Temporary = ".tmp";

    private readonly Lock _lock = new();
    private readonly Crypter _crypter = Crypter.FromSettings();
    private readonly string _path;
    private readonly string _signaturePath;
    private readonly string _salt;
    private readonly Dictionary<string, object?> _values;

    public DictionaryFile(string fileName, string? signatureFileName = null, string? salt = null)
    {
        _path = Path.Combine(DataFolder.Path, fileName);
        _signaturePath = Path.Combine(DataFolder.Path, signatureFileName ?? fileName + ".signature");
        _salt = salt ?? MD5Tool.CalculateMD5Hash(fileName);

        // A crash between the two moves of a write leaves the new data with its signature still under the temporary name.
        var stored = Read(_signaturePath) ?? (File.Exists(_signaturePath + Temporary) ? Read(_signaturePath + Temporary) : null);
        Logger.Info(stored is null
            ? $"[Analytics] Loading file {_path} failed."
            : $"[Analytics] Successfully restored analytics file \"{_path}\" .");
        _values = stored ?? [];
    }

    private static LogWriter Logger => HWLogger.GetLogWriter(typeof(DictionaryFile));

    public bool HasKey(string key)
    {
        lock (_lock)
            return _values.ContainsKey(key);
    }

    public string? GetString(string key, string? def)
    {
        lock (_lock)
            return _values.TryGetValue(key, out var value) ? EventFields.TextOf(value) : def;
    }

    public int GetInt(string key, int def) => Get(key, def);

    public long GetLong(string key, long def) => Get(key, def);

    public float GetFloat(string key, float def) => Get(key, def);

    public bool GetBool(string key, bool def) => Get(key, def);

    public void SetString(string key, string? value, bool flush) => PutData(key, value, flush);

    public void SetInt(string key, int value, bool flush) => PutData(key, value, flush);

    public void SetLong(string key, long value, bool flush) => PutData(key, value, flush);

    public void SetFloat(string key, float value, bool flush) => PutData(key, value, flush);

    public void SetBool(string key, bool value, bool flush) => PutData(key, value, flush);

    public void PutData(string key, object? value, bool flush)
    {
        lock (_lock)
            _values[key] = EventFields.TextOf(value);
        if (flush)
            Write();
    }

    public void Remove(string key)
    {
        lock (_lock)
            _values.Remove(key);
        Write();
    }

    /// <exception cref="IOException">The disk is full, say; what was stored before is still there.</exception>
    public void Write()
    {
        lock (_lock)
        {
            var json = Json.Write(_values);
            _crypter.WriteLines(_path + Temporary, [json]);
            _crypter.WriteLines(_signaturePath + Temporary, [Sign(json)]);
            File.Move(_path + Temporary, _path, overwrite: true);
            File.Move(_signaturePath + Temporary, _signaturePath, overwrite: true);
        }
    }

    private string Sign(string text) => MD5Tool.CalculateMD5Hash(_salt + text + _salt);

    private T Get<T>(string key, T def) where T : IParsable<T> =>
        T.TryParse(GetString(key, null), CultureInfo.InvariantCulture, out var value) ? value : def;

    private Dictionary<string, object?>? Read(string signaturePath)
    {
        try
        {
            var (lines, signature) = (_crypter.ReadLines(_path), _crypter.ReadLines(signaturePath).FirstOrDefault());
            return Sign(string.Concat(lines)) == signature ? Json.Read<Dictionary<string, object?>>(lines.LastOrDefault()) : null;
        }
        catch (Exception exception) when (Crypter.IsFileFault(exception))
        {
            Logger.Info($"[Analytics] Error reading analytics \"{_path}\" file. First launch? [Exception: {exception.Message}]");
            return null;
        }
    }
}
