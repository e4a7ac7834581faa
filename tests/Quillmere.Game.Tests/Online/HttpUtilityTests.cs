/*
 * Sends real requests to a small local server and compares what HttpUtility makes of the answers.
 * Echo returns the content type, the Authorization header and the body it received, so one string
 * shows the whole request.
 */
using System.IO;
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using NUnit.Framework;
using Quillmere.Online;
using Quillmere.StandIns;

namespace Quillmere.Tests.Online;

public class HttpUtilityTests
{
    [Test]
    public void OnlyTheBodyOfA200IsReadAndNothingIsThrown()
    {
        string address;
        using (var world = new OutsideWorld(folder: null, new Echo()))
        {
            address = world.Address;
            Assert.That(
                HttpUtility.PostHttpText($"{address}/echo", "what do ya want for nothing?", "Jefe"u8.ToArray()).ResultString,
                Is.EqualTo("text/plain W9zBRr9gdU5qBCQmCJV1x1oAPwidJzmDnexYuWTsOEM= what do ya want for nothing?"));
            // No key is given, so the header is empty and two spaces stand side by side. The body
            // holds the field of Note but not its property.
            Assert.That(
                HttpUtility.PostHttpJson($"{address}/echo", new Note()).ResultString, Is.EqualTo("""application/json  {"Field":1}"""));
            Assert.That(HttpUtility.GetHttp($"{address}/empty"), Is.EqualTo(new RequestResult("No Content", HttpStatusCode.NoContent)));
            Assert.That(HttpUtility.GetHttp($"{address}/nowhere").ResultCode, Is.EqualTo(HttpStatusCode.NotFound));
        }

        // The server is disposed by now. A failed connection and a malformed address both come
        // back as status codes, not as exceptions.
        Assert.That(HttpUtility.GetHttp(address).ResultCode, Is.EqualTo(HttpStatusCode.ServiceUnavailable));
        Assert.That(HttpUtility.GetHttp("no address").ResultCode, Is.EqualTo(HttpStatusCode.ExpectationFailed));
    }

    private sealed class Note
    {
        public int Field = 1;

        public int Property => Field;
    }

    private sealed class Echo : StandIn
    {
        protected override void Serve(WebApplication server)
        {
            server.MapGet("/empty", static () => Results.NoContent());
            server.MapPost("/echo", static async (HttpRequest request) =>
                $"{request.ContentType} {request.Headers.Authorization} {await new StreamReader(request.Body).ReadToEndAsync()}");
        }
    }
}
