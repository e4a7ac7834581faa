/*
 * Wraps the JSON calls so that three kinds of exception, for bad JSON, unsupported types and
 * invalid operations, are reported and end in null or default. Other exceptions reach the caller.
 */
using System.Text.Json;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Saves;

/// <summary>JSON whose failure is a line in the log and no value.</summary>
public static class HWJson
{
    public static string? Serialize(object? obj)
    {
        try
        {
            return Json.Write(obj);
        }
        catch (Exception exception) when (exception is JsonException or NotSupportedException or InvalidOperationException)
        {
            Reports.Error("Exception while serializing data: " + exception);
            return null;
        }
    }

    /// <summary>
    /// Null is read as empty text, which is not valid JSON, so it is reported and gives default.
    /// For an int that is 0, just like a stored 0.
    /// </summary>
    public static T? Deserialize<T>(string? json)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(json ?? "", Json.Options);
        }
        catch (Exception exception) when (exception is JsonException or NotSupportedException or InvalidOperationException)
        {
            Reports.Error("Exception while deserialing data: " + exception);
            return default;
        }
    }
}
