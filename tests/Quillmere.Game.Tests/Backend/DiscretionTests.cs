/*
 * Checks that the game makes no request when no outside world is connected, and that no secret
 * shows up in its log or vendor data when one is. The second test gathers tokens as they are used,
 * adds the configured keys, and searches all the written text for them.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Backend.Offers;
using Quillmere.DevTools;
using Quillmere.Flow;
using Quillmere.Services;
using Quillmere.Services.Rest;
using Quillmere.StandIns;

namespace Quillmere.Tests.Backend;

public class DiscretionTests
{
    [Test]
    public void ThePlainGameSendsNothing()
    {
        using var stage = new ScreenStage(Place.Level);
        stage.Go(Place.Map);
        // Both callbacks fail the test, so the code may be neither accepted nor refused here.
        HWServices.GetCRMService().RedeemPromoCode("MOONTEA1", Assert.Fail, Assert.Fail);
        stage.Go(Place.Camp);
        HWCRMOfferHelper.RequestCampEntryOffer();
        // Gives delayed requests two seconds to show themselves.
        stage.Run(seconds: 2);

        Assert.That(stage.Http.Requests.Select(static request => request.Address), Is.Empty);
    }

    [Test]
    public void NoKeyOrTokenReachesALog()
    {
        var (vendors, tokens) = (new Vendors(), new List<string> { "token-of-this-phone" });
        using var world = new OutsideWorld(null, vendors, new CrmServer(), new OfferPlatform { IsOpen = true }, new TestPlatform());
        using var stage = new ScreenStage(place: null);
        // Listens from before the connection and the start, so what is logged during them is
        // searched too.
        using var log = new Listening();
        RestLines.Add(call =>
        {
            // Keeps the last word of the header, so "Bearer abc" adds "abc" and a token is also
            // found without its scheme.
            if (call.Headers?.GetValueOrDefault("Authorization") is { } header)
                tokens.Add(header.Split(' ')[^1]);
            return null;
        });
        world.Connect(stage);
        stage.Begin();
        Game.TutorialOn = false;
        stage.Go(Place.Camp);
        ConsoleCommands.SendPushToken(tokens[0]);
        HWServices.GetCRMService().RedeemPromoCode("MOONTEA1", static () => { }, Assert.Fail);
        stage.Settle();

        var settings = ServiceSettings.Current;
        string[] secrets =
        [
            .. tokens, .. settings.OfferKeyPair.Split('|'), settings.SharedSecret, settings.DataPolicySecret, settings.AnalyticsStoreKey,
            settings.AttributionAppToken,
        ];
        var written = log.Text + string.Concat(vendors.Lines);
        // This and the next check keep the search from passing on nothing: a token must have been
        // sent, and the log must show the calls that use one.
        Assert.That(tokens, Has.Count.GreaterThan(1));
        Assert.That(written, Does.Contain("/v1/redeem/code").And.Contain("assignments").And.Contain("Received push token"));
        Assert.That(secrets.Where(written.Contains), Is.Empty);
    }
}
