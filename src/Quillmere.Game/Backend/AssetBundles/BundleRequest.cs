using System.IO;
using Quillmere.Engine;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Utilities;

namespace Quillmere.Backend.AssetBundles;

/// <summary>
/// Fetches the file of one bundle and accepts it only with the size and the checksum that the map gives. Downloads are kept
/// in a cache under names made from address and version, so nothing that a server says becomes a path.
/// </summary>
internal sealed class BundleRequest
{
    private const int LargestFile = 64 << 20;

    private readonly AssetMapBundle _info;
    private HttpRequest? _download;

    private BundleRequest(AssetMapBundle info) => _info = info;

    public bool IsDone { get; private set; }

    /// <summary>Why there is no file; none when there is one.</summary>
    public string? Error { get; private set; }

    /// <summary>None after an error, and for a file that is no bundle.</summary>
    public AssetBundle? Bundle { get; private set; }

    public float Progress => _download?.Progress ?? 0;

    public ulong DownloadedBytes => (ulong)(Progress * _info.bytes);

    private static string CacheFolder => Path.Combine(DataFolder.Path, "BundleCache");

    /// <summary>Done at once, like every other read of the game's content.</summary>
    public static BundleRequest FromFile(string? path, AssetMapBundle info)
    {
        var request = new BundleRequest(info);
        request.Finish(path is null ? null : Read(path), "There is no such file.");
        return request;
    }

    public static BundleRequest FromServer(string address, AssetMapBundle info)
    {
        var request = new BundleRequest(info);
        SceneAttachment.AttachCoroutine(request.Download(address));
        return request;
    }

    public static void ClearCache() => TryToWrite(() =>
    {
        if (Directory.Exists(CacheFolder))
            Directory.Delete(CacheFolder, recursive: true);
    });

    private static byte[]? Read(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            AssetBundleUtility.LogWarningAdhoc(exception.Message);
            return null;
        }
    }

    /// <summary>A cache that can't be written only costs another download.</summary>
    private static void TryToWrite(Action change)
    {
        try
        {
            change();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.Warning("The cache of bundles can't be changed: " + exception.Message);
        }
    }

    private IEnumerator<Wait> Download(string address)
    {
        if (!AssetBundleUtility.HasEndPoint || _info.bytes > LargestFile)
        {
            Finish(null, AssetBundleUtility.HasEndPoint ? "The bundle is too large." : "This build has no content server.");
            yield break;
        }

        var folder = CacheFolder;
        var path = Path.Combine(folder, $"{MD5Tool.CalculateMD5Hash(address)}-{_info.version}");
        var reading = Background.Run(() => Read(path));
        yield return Wait.Task(reading);
        if (reading.Outcome() is { } cached && FaultOf(cached) is null)
        {
            Finish(cached, null);
            yield break;
        }

        _download = new HttpRequest(address) { Timeout = TimeSpan.FromMinutes(2), FollowsRedirects = true, MostBytes = (int)_info.bytes };
        var asking = Http.Current.Send(_download);
        yield return Wait.Task(asking);
        var answer = asking.Outcome();
        if (answer.IsSuccess && FaultOf(answer.Body) is null)
        {
            yield return Wait.Task(Background.Run(() => TryToWrite(() =>
            {
                Directory.CreateDirectory(folder);
                SafeFile.Write(path, answer.Body);
            })));
        }

        Finish(answer.IsSuccess ? answer.Body : null, answer.Problem);
    }

    private string? FaultOf(byte[] file) =>
        (ulong)file.Length != _info.bytes ? $"The file has {file.Length} bytes instead of {_info.bytes}."
        : Crc32.Of(file) is var crc && crc != _info.crc ? $"The file has the CRC {crc} instead of {_info.crc}."
        : null;

    private void Finish(byte[]? file, string? whyMissing)
    {
        Error = file is null ? whyMissing : FaultOf(file);
        Bundle = file is not null && Error is null ? AssetBundle.Unpack(_info.name, file) : null;
        IsDone = true;
    }
}
