/*
 * Posts a text in a routine run by the scene adapter and reports the outcome through one of two
 * callbacks. The routine yields until the request's task is done, so the caller of Post isn't held
 * up. The request has a limit of five seconds.
 */
using Quillmere.Engine;
using Quillmere.Engine.Network;

namespace Quillmere.Analytics.OwnSdk;

/// <summary>Posts to our analytics server, which answers "ok" to what it has taken.</summary>
public sealed class HTTPAdapter(SceneAdapter scene)
{
    private static readonly TimeSpan _timeout = TimeSpan.FromSeconds(5);

    public void Post(string url, string data, Action onSuccess, Action onFailure) =>
        scene.StartRoutine(Request(url, data, onSuccess, onFailure));

    private static IEnumerator<Wait> Request(string url, string data, Action onSuccess, Action onFailure)
    {
        var asking = Http.Current.Send(new HttpRequest(url) { Timeout = _timeout }.WithText(data));
        yield return Wait.Task(asking);

        var answer = asking.Outcome();
        // A success status alone isn't enough: an empty body or "OK" in capitals ends in onFailure
        // too.
        if (answer is { IsSuccess: true, Text: "ok" })
        {
            onSuccess();
            // Without this a success would run on into the warning and onFailure.
            yield break;
        }

        Reports.Warning(
            "[GA, HTTP] There was an error sending event, event will be buffered in local storage. "
            + $"Details: {answer.Problem} Code: {answer.Status}");
        onFailure();
    }
}
