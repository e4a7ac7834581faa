using System.Diagnostics.CodeAnalysis;

namespace Quillmere.Online;

/// <summary>How a call ended. Neither a refusal nor a failure on the wire is an exception.</summary>
public interface IResponse
{
    [MemberNotNullWhen(false, nameof(Error))]
    bool IsSuccess { get; }

    string? RawData { get; }

    ErrorModel? Error { get; }
}

public interface IResponse<out T> : IResponse
{
    /// <summary>None after a failure, but also after a success whose text was empty or "null".</summary>
    T? Data { get; }
}
