using System.Text;

namespace Quillmere.Engine.Network;

/// <summary>A field of a multipart form, or a file in it.</summary>
public sealed record FormPart(string Name, byte[] Bytes, string? FileName = null, string? MediaType = null)
{
    public FormPart(string name, string text)
        : this(name, Encoding.UTF8.GetBytes(text))
    {
    }

    /// <summary>The lines before its bytes.</summary>
    internal string Head => $"Content-Disposition: form-data; name=\"{Quote(Name)}\""
        + (FileName is null ? "" : $"; filename=\"{Quote(FileName)}\"")
        + (MediaType is null ? "" : $"\r\nContent-Type: {Quote(MediaType)}");

    /// <summary>As browsers do, so that no name ends its line.</summary>
    private static string Quote(string text) =>
        new StringBuilder(text).Replace("\"", "%22").Replace("\r", "%0D").Replace("\n", "%0A").ToString();
}
