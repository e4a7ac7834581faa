/*
 * Holds the outcome of a call: the raw text of a success, or a failure with its ErrorModel.
 * Response<T> also reads the text as a T while it is constructed, so that unreadable text shows up
 * as a failure and not as an exception for the caller.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Quillmere.Engine.Storage;

namespace Quillmere.Online;

public class Response : IResponse
{
    public Response() { }

    public Response(string? rawData) => RawData = rawData;

    public Response(ErrorModel error) => (IsSuccess, Error) = (false, error);

    public bool IsSuccess { get; protected init; } = true;

    public string? RawData { get; init; }

    public ErrorModel? Error { get; protected init; }

    /// <summary>
    /// 1536 bytes give "1.5KB"; the invariant culture keeps the point in every locale.
    /// </summary>
    public static string GetSize(int byteCount) => string.Create(CultureInfo.InvariantCulture, $"{byteCount / 1024f:0.##}KB");

    public override string ToString() =>
        IsSuccess ? "Response -> IsSucced:true" : $"Response -> IsSucced:false, Error<code:{Error?.Code},message:{Error?.Message}>";
}

public sealed class Response<T> : Response, IResponse<T>
{
    public Response() { }

    /// <summary>A text that is no <typeparamref name="T"/> makes it a failure.</summary>
    public Response(string? rawData)
        : base(rawData)
    {
        try
        {
            // Reading null is still a success, so Data can be null while IsSuccess is true.
            Data = Json.Read<T>(rawData);
        }
        catch (Exception exception) when (exception is JsonException or FormatException or ArgumentException or NotSupportedException)
        {
            (IsSuccess, Error) = (false, ErrorModel.ParseDataError);
            NetworkLogger.LogWarning($"The answer is no {typeof(T).Name}: {NetworkLogger.Mask(exception.Message)}");
        }
    }

    /// <summary>
    /// Success follows from the data alone, even beside an error. For a value type such as int, 0
    /// counts as data.
    /// </summary>
    public Response(T? data, ErrorModel? error) => (Data, Error, IsSuccess) = (data, error, data is not null);

    public Response(ErrorModel error)
        : base(error)
    {
    }

    public T? Data { get; }

    public override string ToString()
    {
        if (!IsSuccess)
            return base.ToString();

        // The size logged is that of the data written out again, not of the text received.
        var text = Json.Write(Data);
        return $"{base.ToString()}, Data<size:{GetSize(Encoding.UTF8.GetByteCount(text))}>:{NetworkLogger.Mask(text)}";
    }
}
