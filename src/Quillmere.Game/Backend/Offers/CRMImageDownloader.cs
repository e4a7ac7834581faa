/*
 * GetImage looks for a picture in memory, then in the image folder, and otherwise starts a
 * coroutine that downloads it, writes the file and calls back. RemoveFromCache releases the
 * picture and stores when it was last used. The constructor reads those times and deletes the
 * files whose last use is more than 96 hours past. Memory and usage times go by the full URL,
 * files and attempt counts by the part after its last slash. Disk errors are logged and the work
 * goes on without the file.
 */
using System.IO;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;
using Quillmere.Saves;
using Quillmere.Services;

namespace Quillmere.Backend.Offers;

public enum ImageExtension { UNKNOWN, PNG, JPG }

/// <summary>
/// Fetches the pictures of offers and keeps them: in memory for the run, on disk until they have been unused for four days.
/// </summary>
public sealed class CRMImageDownloader
{
    public const string PERSISTENCY_KEY__LAST_USAGE = "crm_images_last_usages";
    public const string IMAGE_FOLDER_PATH = "/CRMImages/";
    public const int IMAGE_COOLDOWN_HOURS = 96;

    /// <summary>After the first.</summary>
    public const int MAX_ATTEMPT = 3;

    private readonly IPersistencyService _store;
    private readonly Dictionary<string, Picture> _pictures = [];
    private readonly Dictionary<string, int> _attemptsByFileName = [];
    private readonly Dictionary<string, DateTime> _lastUsages;

    public CRMImageDownloader(IPersistencyService persistencyService)
    {
        _store = persistencyService;
        _lastUsages = _store.GetRecord<Dictionary<string, DateTime>>(PERSISTENCY_KEY__LAST_USAGE) ?? [];
        foreach (var (url, lastUse) in _lastUsages)
        {
            if ((Clock.Current.UtcNow - lastUse).TotalHours <= IMAGE_COOLDOWN_HOURS)
                continue;

            if (PathOf(url) is { } path)
                DeleteImageFromDisk(path);
            // Removing entries does not disturb the enumeration of a .NET dictionary. The
            // shortened table is first written with the next RemoveFromCache; until then a new
            // start merely repeats the clean-up, and DeleteImageFromDisk accepts a file that is
            // already gone.
            _lastUsages.Remove(url);
        }
    }

    public static void DeleteImageFromDisk(string path) => OnDisk(() =>
    {
        if (File.Exists(path))
            File.Delete(path);
    });

    /// <summary>There is no call back for a picture that can't be had.</summary>
    public void GetImage(string url, Action<Picture>? success)
    {
        if (_pictures.TryGetValue(url, out var known))
        {
            success?.Invoke(known);
            return;
        }

        // Download increments this entry without checking for it, so it must exist before the
        // coroutine starts. Setting it to zero also gives each new request its full number of
        // attempts.
        _attemptsByFileName[FileNameOf(url)] = 0;
        if (PathOf(url) is not { } path || !File.Exists(path))
        {
            SceneAttachment.AttachCoroutine(Download(url, success));
            return;
        }

        // Stays empty when OnDisk swallows a failed read, and the picture is then skipped without
        // a call back.
        byte[] bytes = [];
        OnDisk(() => bytes = File.ReadAllBytes(path));
        if (bytes.Length > 0)
            AddToCache(url, bytes, success);
    }

    /// <summary>Frees the picture; its file stays.</summary>
    public void RemoveFromCache(string url)
    {
        if (!_pictures.Remove(url, out var picture))
            return;

        // Callers share one Picture per URL, so none of them may still be drawing it when it is
        // released here.
        Stage.Current.Content.Pictures.Release(picture);
        _lastUsages[url] = Clock.Current.UtcNow;
        _store.SetRecord(PERSISTENCY_KEY__LAST_USAGE, _lastUsages);
    }

    private static string FileNameOf(string url) => url[(url.LastIndexOf('/') + 1)..];

    /// <summary>None for a name that could lead out of the folder.</summary>
    private static string? PathOf(string url) =>
        DataFolder.IsPlainName(FileNameOf(url)) ? DataFolder.Path + IMAGE_FOLDER_PATH + FileNameOf(url) : null;

    private static void SaveImageToDisk(string path, byte[] bytes)
    {
        // Upper case lets "a.png" and "a.PNG" both pass. Any other ending, such as ".jpeg", is not
        // written to disk, so that picture lives in memory only and is downloaded again in the
        // next run.
        var extension = Path.GetExtension(path).ToUpperInvariant() switch
        {
            ".PNG" => ImageExtension.PNG,
            ".JPG" => ImageExtension.JPG,
            _ => ImageExtension.UNKNOWN,
        };
        Reports.Info("Image extension" + extension);
        if (extension == ImageExtension.UNKNOWN)
            return;

        OnDisk(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            SafeFile.Write(path, bytes);
        });
    }

    private static void OnDisk(Action work)
    {
        try
        {
            work();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.Warning("The file of an offer's picture can't be used: " + exception.Message);
        }
    }

    /// <summary>
    /// Tries up to four times: the count is raised before each request and the loop gives up once
    /// it exceeds MAX_ATTEMPT. After failures 1, 2 and 3 it waits 4, 9 and 16 seconds; the fourth
    /// failure ends it without a call back. On success the file is written in the background, and
    /// the picture is handed over once that has finished.
    /// </summary>
    private IEnumerator<Wait> Download(string url, Action<Picture>? success)
    {
        while (true)
        {
            _attemptsByFileName[FileNameOf(url)]++;
            var asking = Http.Current.Send(new HttpRequest(url) { Timeout = TimeSpan.FromSeconds(15), FollowsRedirects = true });
            yield return Wait.Task(asking);

            var answer = asking.Outcome();
            if (answer.IsSuccess)
            {
                if (PathOf(url) is { } path)
                    yield return Wait.Task(Background.Run(() => SaveImageToDisk(path, answer.Body)));
                AddToCache(url, answer.Body, success);
                yield break;
            }

            Reports.Warning($"Cannot download offer image! Reason: {answer.Problem}");
            var attempts = _attemptsByFileName[FileNameOf(url)];
            if (attempts > MAX_ATTEMPT)
                yield break;

            yield return Wait.Seconds((attempts + 1) * (attempts + 1));
        }
    }

    /// <summary>Of two downloads that ran at once, both callers get the picture of the first.</summary>
    private void AddToCache(string url, byte[] bytes, Action<Picture>? success)
    {
        if (!_pictures.TryGetValue(url, out var picture))
            _pictures[url] = picture = Stage.Current.Content.Pictures.Receive(bytes);
        _lastUsages[url] = Clock.Current.UtcNow;
        success?.Invoke(picture);
    }
}
