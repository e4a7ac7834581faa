/*
 * Checks how the game's switches follow a server, and what the HTTP client sends, drops on a
 * redirect or reports as a failure. The switch test starts the whole game in a ScreenStage
 * connected to an OutsideWorld. The others send requests straight to Echo, which answers with the
 * headers or form it received, so the assertions read the client's work back from the answer text.
 * Each test makes and disposes its own servers.
 */
using System.IO;
using System.Net;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using NUnit.Framework;
using Quillmere.Backend.RemoteConfig;
using Quillmere.Engine.Network;
using Quillmere.StandIns;
using HttpRequest = Quillmere.Engine.Network.HttpRequest;

namespace Quillmere.Tests.StandIns;

public class OutsideWorldTests
{
    /// <summary>
    /// Built anew at each read, so every assertion sees the flags as they stand at that moment.
    /// </summary>
    private static bool[] SwitchStates =>
    [
        EmberfoldAppConfig.TARNWELL_ENABLED, EmberfoldAppConfig.EGG_BANK_DATA.isEnabled, EmberfoldAppConfig.ALARM_BONUSES_ENABLED,
        EmberfoldAppConfig.LOOT_BOX_INFO_ENABLED, EmberfoldAppConfig.MANUAL_WAKE_SLEEP_ENABLED,
    ];

    [Test]
    public void TheSwitchesAreOffByDefaultAndStayOnOnceTheStandInsHaveSetThem()
    {
        // Comes first and is disposed before a world exists, so the defaults are seen without a
        // server's answer.
        using (new ScreenStage())
            Assert.That(SwitchStates, Is.All.False);

        using var world = new OutsideWorld(folder: null, new Switches());
        // Leaves the game unstarted, so that the world is connected before Begin launches it.
        using var stage = new ScreenStage(place: null);
        world.Connect(stage);
        stage.Begin();
        Assert.That(SwitchStates, Is.All.True);

        // The second run begins without another Connect, and the flags must still be on.
        stage.Restart();
        stage.Begin();
        Assert.That(SwitchStates, Is.All.True);
    }

    [Test]
    public async Task KeysAndCookiesStayWithTheServerThatTheyAreMeantFor()
    {
        // Two servers with addresses of their own, so a redirect can either stay with the first or
        // leave it.
        using var first = new OutsideWorld(folder: null, new Echo());
        using var other = new OutsideWorld(folder: null, new Echo());
        var jar = new CookieContainer();

        Assert.That((await Ask($"/go?to={other.Address}/echo", follows: false)).Status, Is.EqualTo(302));
        // The key was sent to the first server, but must not travel on to the other one.
        Assert.That((await Ask($"/go?to={other.Address}/echo", follows: true)).Text, Is.EqualTo("key= cookie="));
        // Within one server the key is kept, and the jar hands back the cookie that /go set on the
        // way.
        Assert.That((await Ask("/go?to=/echo", follows: true, jar)).Text, Is.EqualTo("key=secret cookie=seen=yes"));
        Assert.That((await Ask("/echo", follows: false)).Text, Is.EqualTo("key=secret cookie="));
        // This address redirects to itself, so following it has to end in a failure.
        Assert.That((await Ask("/circle", follows: true)).Failure, Is.Not.Null);

        Task<HttpAnswer> Ask(string path, bool follows, CookieContainer? cookies = null) => new Http().Send(
            new HttpRequest(first.Address + path) { FollowsRedirects = follows, Cookies = cookies }.With("x-api-key", "secret"));
    }

    [Test]
    public async Task WhatCannotBeSentOrIsTooLongIsAFailureAndNoException()
    {
        using var world = new OutsideWorld(folder: null, new Echo());
        // In order: a scheme other than HTTP, a line break that would smuggle in a second header,
        // and a body of up to 10,000,000 bytes (1000 times 10,000) against a limit of 100,000.
        HttpRequest[] requests =
        [
            new("ftp://127.0.0.1/file"), new HttpRequest($"{world.Address}/echo").With("Note", "a\r\nx-api-key: smuggled"),
            new($"{world.Address}/endless") { MostBytes = 100_000 },
        ];

        foreach (var request in requests)
            Assert.That((await new Http().Send(request)).Failure, Is.Not.Null, request.Address);
    }

    [Test]
    public async Task AFormArrivesWithItsFile()
    {
        using var world = new OutsideWorld(folder: null, new Echo());
        var request = new HttpRequest($"{world.Address}/form")
            .WithForm(new FormPart("title", "سلام"), new FormPart("picture", [1, 2, 3], "a\".png", "image/png"));

        var answer = await new Http().Send(request);

        // The quote in the file name arrives as %22, the 3 is the file's length in bytes, and
        // progress ends at 1.
        Assert.That((answer.Text, request.Progress), Is.EqualTo(("سلام a%22.png 3", 1f)));
    }

    private sealed class Echo : StandIn
    {
        protected override void Serve(WebApplication server)
        {
            // A missing header prints as nothing, which gives "key= cookie=".
            server.MapGet("/echo", static (HttpContext c) => $"key={c.Request.Headers["x-api-key"]} cookie={c.Request.Headers.Cookie}");
            server.MapGet("/circle", static () => Results.Redirect("/circle"));
            server.MapGet("/go", static (HttpResponse response, string to) =>
            {
                response.Cookies.Append("seen", "yes");
                response.Redirect(to);
            });
            server.MapGet("/endless", static () => Results.Stream(static async (Stream body) =>
            {
                for (var i = 0; i < 1000; i++)
                    await body.WriteAsync(new byte[10_000]);
            }));
            server.MapPost("/form", static async (HttpResponse response) =>
            {
                var form = await response.HttpContext.Request.ReadFormAsync();
                await response.WriteAsync($"{form["title"]} {form.Files[0].FileName} {form.Files[0].Length}");
            });
        }
    }
}
