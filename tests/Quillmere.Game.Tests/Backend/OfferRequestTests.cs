/*
 * Tests the requests that fetch offers and the downloader for their pictures. Answer starts the
 * services and then puts a handler on the REST line, which records each call and gives one fixed
 * reply; the recorded bodies show what was sent and in which order. The picture tests go through
 * stage.Http instead and look at the files in the data folder.
 */
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using NUnit.Framework;
using Quillmere.Backend.Offers;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Network;
using Quillmere.Engine.Storage;
using Quillmere.Services;
using Quillmere.Services.Rest;
using SkiaSharp;

namespace Quillmere.Tests.Backend;

public class OfferRequestTests
{
    private const string Url = "https://example.org/pictures/kite.png";

    [Test]
    public void AFailingRequestIsRepeatedThreeTimesAndSurvivesTheRun()
    {
        using var stage = new GameStage();
        using var log = new Listening();
        var calls = Answer(stage, new RestReply("", HttpError.Timeout));

        HWServices.GetCRMOfferService().RequestOffer("first", new() { ["request.custom.gem_count"] = 5 }, overwrite: true);
        stage.Run(seconds: 60);

        // One first attempt and three repeats; the 60 seconds above leave room for the waits
        // between them, one of which is 16 seconds.
        Assert.That(calls, Has.Count.EqualTo(4));
        Assert.That(calls[0].Body, Does.Contain("""
            "Attributes":{"request.custom.gem_count":5},"Assignments":[{"experiment":"first"}]
            """));
        // Cuts off the scheme, so that the rest can be decoded from Base64. The 42 in the decoded
        // text is the id that Answer stored.
        var token = calls[0].Headers!["Authorization"]["token ".Length..];
        Assert.That(Encoding.UTF8.GetString(Convert.FromBase64String(token)), Does.Match(@"^[0-9a-f]{64}\|harrowick\|42\|1234567\|\d+$"));
        // Neither the token nor the key pair may appear in the log, even though the failures are
        // logged.
        Assert.That(
            log.Text, Does.Contain("again in 16 seconds").And.Not.Contain(token).And.Not.Contain(ServiceSettings.Current.OfferKeyPair));

        // The restart drops what was in memory, so the equal body below must come from what was
        // stored. Answer is called again to listen in the new run.
        stage.Restart();
        var again = Answer(stage, new RestReply("""{"Data":[]}"""));
        HWServices.GetCRMOfferService().LoadOffers();
        Assert.That(again.Single().Body, Is.EqualTo(calls[0].Body));
    }

    [Test]
    public void WaitingRequestsAreReplacedAndAnEmptyAnswerLetsTheQueueGoOn()
    {
        using var stage = new GameStage();
        var calls = Answer(stage, new RestReply("""{"Data":[]}"""));

        // Request 0 goes out at once and can no longer be replaced. Request 1 waits and is dropped
        // for 3, which queues behind 2; "level" does not overwrite, so 2 and 4 are both sent. That
        // gives 0, 2, 3, 4.
        foreach (var (number, experiment) in new[] { "power", "power", "level", "power", "level" }.Index())
            HWServices.GetCRMOfferService().RequestOffer(experiment, new() { ["n"] = number }, overwrite: experiment == "power");
        stage.Run(seconds: 1);

        Assert.That(calls.Select(static call => (int)JsonNode.Parse(call.Body)!["Attributes"]!["n"]!), Is.EqualTo(new[] { 0, 2, 3, 4 }));
    }

    [Test]
    public void APictureIsSharedKeptOnDiskAndDeletedAfterFourDays()
    {
        using var stage = new GameStage();
        stage.StartServices();
        using var drawn = new SKBitmap(6, 4);
        drawn.Erase(SKColors.Teal);
        using var file = drawn.Encode(SKEncodedImageFormat.Png, 100);
        stage.Http.Answer = _ => new HttpAnswer(200, file.ToArray());
        var (images, got) = (new CRMImageDownloader(HWServices.GetDB()), new List<Picture>());

        images.GetImage(Url, got.Add);
        images.GetImage(Url, got.Add);
        // The address contains backslashes and steps to a parent folder. Its picture is still
        // delivered, but the image folder later lists only kite.png.
        images.GetImage("https://example.org/..\\..\\outside.png", got.Add);
        stage.StepUntil(() => got.Count == 3);
        // Three callbacks but two pictures: both requests for the same address receive the same
        // one.
        Assert.That(got.Distinct().Count(), Is.EqualTo(2));
        using (var painted = stage.Content.Pictures.PaintAlone(got[0].Name, 6))
            Assert.That((painted.Height, painted.GetPixel(3, 2)), Is.EqualTo((4, SKColors.Teal)));

        images.RemoveFromCache(Url);
        // Removal from the cache leaves the file in place at first. It is still there after 95
        // hours and gone after 97, on either side of the 96 hours that make four days.
        Assert.That(FilesAfter(hours: 95), Is.EqualTo(new[] { "kite.png" }));
        Assert.That(FilesAfter(hours: 2), Is.Empty);

        IEnumerable<string?> FilesAfter(int hours)
        {
            stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(hours));
            // Created for its constructor, which clears out old files.
            _ = new CRMImageDownloader(HWServices.GetDB());
            return Directory.GetFiles(DataFolder.Path + CRMImageDownloader.IMAGE_FOLDER_PATH).Select(Path.GetFileName);
        }
    }

    [Test]
    public void APictureThatDoesNotComeIsAskedForFourTimes()
    {
        using var stage = new GameStage();
        stage.StartServices();

        // No answer is set up, so each attempt fails. The callback must stay silent even after the
        // last one.
        new CRMImageDownloader(HWServices.GetDB()).GetImage(Url, static _ => Assert.Fail());
        stage.Run(seconds: 60);

        Assert.That(stage.Http.Requests, Has.Count.EqualTo(4));
    }

    /// <summary>
    /// The id is stored before the services start. The handler is added after they have, so calls
    /// made during the start are not recorded. The returned list keeps filling as the test goes on.
    /// </summary>
    private static List<RestCall> Answer(GameStage stage, RestReply reply)
    {
        Serving.Store.SetString("tellurant_tid", "42", flush: false);
        stage.StartServices();
        var calls = new List<RestCall>();
        RestLines.Add(call =>
        {
            calls.Add(call);
            return reply;
        });
        return calls;
    }
}
