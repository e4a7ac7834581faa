using System.IO;
using System.Net;
using System.Text;

namespace Quillmere.Engine.Network;

/// <summary>A question to a server. With a body it is a POST, else a GET, unless <see cref="Method"/> says otherwise.</summary>
public sealed class HttpRequest(string address)
{
    private string? _method;

    public string Address => address;

    public string Method
    {
        get => _method ?? (Body is null ? "GET" : "POST");
        set => _method = value;
    }

    /// <summary>Sent in this order, those that describe the body last.</summary>
    public List<(string Name, string Value)> Headers { get; } = [];

    public byte[]? Body { get; set; }

    /// <summary>None waits without end.</summary>
    public TimeSpan? Timeout { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>Headers and body only ever go to the server of the first address.</summary>
    public bool FollowsRedirects { get; set; }

    /// <summary>For an address that a stranger wrote: it is not asked if it leads to this machine or into the player's own network.</summary>
    public bool StaysPublic { get; set; }

    /// <summary>Where cookies are taken from and kept; none sends and keeps none.</summary>
    public CookieContainer? Cookies { get; set; }

    /// <summary>A longer answer is a failure.</summary>
    public int MostBytes { get; set; } = 4 << 20;

    /// <summary>How much of the answer has come, 0 to 1. Stays 0 to the end when the server doesn't say how long it is.</summary>
    public float Progress { get; set; }

    public HttpRequest With(string header, string value)
    {
        Headers.Add((header, value));
        return this;
    }

    public HttpRequest WithText(string body)
    {
        Body = Encoding.UTF8.GetBytes(body);
        return this;
    }

    public HttpRequest WithForm(params ReadOnlySpan<FormPart> parts)
    {
        var boundary = Guid.NewGuid().ToString("N");
        using var body = new MemoryStream();
        foreach (var part in parts)
        {
            body.Write(Encoding.UTF8.GetBytes($"--{boundary}\r\n{part.Head}\r\n\r\n"));
            body.Write(part.Bytes);
            body.Write("\r\n"u8);
        }

        body.Write(Encoding.UTF8.GetBytes($"--{boundary}--\r\n"));
        Body = body.ToArray();
        return With("Content-Type", $"multipart/form-data; boundary={boundary}");
    }
}
