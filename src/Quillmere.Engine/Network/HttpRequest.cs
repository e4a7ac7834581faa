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
}
