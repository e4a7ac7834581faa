using System.Globalization;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Saves.Stores;

/// <summary>The file of one local store. Whatever fails is a line in the log and a result that tells.</summary>
internal sealed class StoreFile(string path)
{
    private static readonly UTF8Encoding _encoding = new(encoderShouldEmitUTF8Identifier: false);

    private readonly Lock _writing = new();

    /// <summary>It is there, but could not be opened: whatever it holds must not be written over.</summary>
    private volatile bool _isOutOfReach;

    public static string NameOf(string name, bool isHashed) =>
        isHashed ? FastHash.CalculateHash(Encoding.UTF8.GetBytes(name), seed: 0).ToString(CultureInfo.InvariantCulture) : name;

    public static string PathOf(string name, string? ownPath) =>
        string.IsNullOrEmpty(ownPath) ? Path.Combine(DataFolder.Path, name) : ownPath;

    /// <summary>What a disk, a cipher or JSON can have against a store.</summary>
    public static bool IsFailure(Exception exception) => exception
        is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException
            or CryptographicException or JsonException;

    /// <summary>None for a file that is empty or can't be read. A missing one is made.</summary>
    public string? Read()
    {
        try
        {
            EnsureExists();
            var text = Patience.Read(() => File.ReadAllText(path));
            _isOutOfReach = false;
            return text.Length > 0 ? text : null;
        }
        catch (Exception exception) when (IsFailure(exception))
        {
            _isOutOfReach = File.Exists(path);
            Report(exception);
            return null;
        }
    }

    public Task<string?> ReadAsync() => Background.Run(Read);

    /// <param name="makeText">Runs first: when it fails, the file stays as it was.</param>
    /// <param name="append">Otherwise the text replaces the old one, all at once.</param>
    public bool Write(Func<string> makeText, bool append) => TryMake(makeText) is { } text && Write(text, append);

    public Task<bool> WriteAsync(Func<string> makeText, bool append) =>
        TryMake(makeText) is { } text ? Background.Run(() => Write(text, append)) : Task.FromResult(false);

    /// <summary>
    /// The next save will write over a file that was not understood: it may hold purchases that somebody can still rescue.
    /// </summary>
    public void KeepDamaged() => HWFileHandler.Copy(path, $"{path}_{Clock.Current.UtcNow.ToFileTimeUtc()}.damaged");

    public void Report(Exception exception) => Reports.Error($"The store {path} can't be used.", exception);

    private string? TryMake(Func<string> makeText)
    {
        try
        {
            return makeText();
        }
        catch (Exception exception) when (IsFailure(exception))
        {
            Report(exception);
            return null;
        }
    }

    private bool Write(string text, bool append)
    {
        using var patience = new Patience(); // it may say what was paid, so it has to be on the disk before anything else happens
        try
        {
            if (_isOutOfReach)
                throw new IOException("It could not be opened, and keeps what it holds.");
            lock (_writing) // two saves that were not awaited share the temp file
            {
                EnsureExists();
                if (!append)
                    return HWFileHandler.Replace(path, _encoding.GetBytes(text));

                Patience.Change(() => File.AppendAllText(path, text, _encoding));
                return true;
            }
        }
        catch (Exception exception) when (IsFailure(exception))
        {
            Report(exception);
            return false;
        }
    }

    private void EnsureExists()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        if (!File.Exists(path))
            File.Create(path).Dispose();
    }
}
