/*
 * Holds the server's time, which travels as a number of ticks, and its distance from the local
 * clock. DeltaTime is zero until UpdateLocalTime has been called.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillmere.Online;

/// <summary>The server's clock.</summary>
public sealed class ServerStateModel(DateTime serverTime)
{
    [JsonConverter(typeof(Ticks))]
    public DateTime ServerTime => serverTime;

    /// <summary>How far it is ahead of ours.</summary>
    [JsonIgnore]
    public TimeSpan DeltaTime { get; private set; }

    /// <summary>
    /// Both times must be in the same zone, as subtraction converts nothing. Server 12:00:05 and
    /// local 12:00:00 give five seconds; a negative result means that the server is behind.
    /// </summary>
    public void UpdateLocalTime(DateTime localTime) => DeltaTime = ServerTime - localTime;

    private sealed class Ticks : JsonConverter<DateTime>
    {
        public override DateTime Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            new(reader.GetInt64());

        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(value.Ticks);
    }
}
