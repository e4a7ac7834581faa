using System.Collections.ObjectModel;
using System.IO;

namespace Quillmere.Engine.Network;

/// <summary>What came back. The body is there for error statuses too.</summary>
/// <param name="Status">The server's status; 0 when there was no answer.</param>
/// <param name="Body">Empty when there was no answer.</param>
/// <param name="Failure">Why there was no answer, else none.</param>
public sealed record HttpAnswer(int Status, byte[] Body, string? Failure = null)
{
    /// <summary>By name, in any case.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = ReadOnlyDictionary<string, string>.Empty;

    public bool IsSuccess => Status is >= 200 and < 300;

    /// <summary>What went wrong, in words; none after a success.</summary>
    public string? Problem => Failure ?? (IsSuccess ? null : $"HTTP status {Status}");

    /// <summary>As UTF-8, or as the mark at its beginning says, which is no part of it.</summary>
    public string Text => new StreamReader(new MemoryStream(Body)).ReadToEnd();

    public static HttpAnswer Failed(string why) => new(0, [], why);
}
