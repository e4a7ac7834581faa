/*
 * Checks how the event API asks first for an event key and then, with that key, for the event's
 * data. The nested Platform plays both the assignment service and the id service: it notes each
 * request and holds the reply until the test calls Answer. The parsing of single answers is
 * checked apart, through ParseEventKey.
 */
using NUnit.Framework;
using Quillmere.Backend.Identity;
using Quillmere.Backend.Offers;
using Quillmere.Progress;

namespace Quillmere.Tests.Progress;

public class EventApiTests
{
    [Test]
    public void TheKeyIsAskedForOnceAndTheDataEachTime()
    {
        using var stage = new GameStage();
        var (platform, told) = (new Platform(), new List<string?>());
        var api = new HWEventApi(platform, platform, HWEventApi.MainExperiment);

        api.RequestEvent(null, told.Add);
        api.RequestEvent(null, told.Add); // ignored while the first waits
        platform.Answer("a", "spring");
        // Answer is a new delegate by now: the first reply made the API send its data request at
        // once.
        platform.Answer("b", "{}");
        Assert.That((api.eventVariantKey, api.dataVariantKey), Is.EqualTo(("a", "b")));

        // A second API object goes straight to the data with the key spring, so the key is
        // remembered outside the object.
        new HWEventApi(platform, platform, HWEventApi.MainExperiment).RequestEvent(null, told.Add);
        // The control variant means no event: the callback gets null and the remembered keys are
        // dropped, as seen even through the first object.
        platform.Answer("control", "{}");

        // The first entry ends in a space because the key request carries no event key.
        Assert.That(platform.Asked, Is.EqualTo((string[])["ef_main_event ", "ef_event_data spring", "ef_event_data spring"]));
        Assert.That(told, Is.EqualTo((string?[])["{}", null]));
        Assert.That((api.eventId, api.eventVariantKey, api.dataVariantKey), Is.EqualTo(default((string, string, string))));
    }

    /// <summary>
    /// PLATFORM_NOT_FOUND and the holdout variant both count as having no event, other errors such
    /// as BUSY keep their code, and an answer for another experiment is invalid.
    /// </summary>
    [TestCase("other", "a", "key", null, "INVALID_RESPONSE")]
    [TestCase("ef_main_event", "a", "key", "PLATFORM_NOT_FOUND", "NO_EVENT")]
    [TestCase("ef_main_event", "a", "key", "BUSY", "BUSY")]
    [TestCase("ef_main_event", "holdout", "key", null, "NO_EVENT")]
    [TestCase("ef_main_event", "a", "", null, "MISSING_DATA")]
    public void AnAnswerWithoutAnEventSaysWhy(string experiment, string variant, string data, string? error, string code) =>
        Assert.That(HWEventApi.ParseEventKey(Response(experiment, variant, data, error)).errorCode, Is.EqualTo(code));

    private static OrbiselGetAssignmentsResponse Response(string experiment, string variant, string data, string? error = null) => new()
    {
        Data =
        [
            new()
            {
                Experiment = experiment,
                Variant = variant,
                Variables = new() { Data = data },
                Error = error is null ? null : new() { Code = error },
            },
        ],
    };

    private sealed class Platform : IOrbiselAdapter, ITIDService
    {
        public List<string> Asked { get; } = [];

        /// <summary>
        /// Null until the first request, then replaced by each one, so a test must answer in the
        /// order of asking.
        /// </summary>
        public Action<string, string> Answer { get; private set; } = null!;

        /// <summary>
        /// Replies at once, so the assignment request is already made when RequestEvent returns.
        /// </summary>
        public void GetTID(Action<string>? onSuccess, Action? onFail) => onSuccess?.Invoke("tid");

        public void GetAssignments(
            string id, string tid, OrbiselGetAssignmetsRequest request,
            Action<string, OrbiselGetAssignmentsResponse, string?> onSuccess, Action<string, OrbiselErrorResponse, string?> onError)
        {
            var experiment = (string)request.Assignments![0]["experiment"];
            Asked.Add($"{experiment} {request.Attributes!.GetValueOrDefault("request.custom.eventkey")}");
            Answer = (variant, data) => onSuccess(id, Response(experiment, variant, data), null);
        }
    }
}
