/*
 * Carries the server's verdict on the running version and the length of an announced break, which
 * travels as ticks: 600,000,000 are one minute. ErroredVersion stands in when a check has brought
 * no verdict.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillmere.Online;

public enum UpdateType { none, update, force, error }

/// <summary>What the server thinks of this version of the game.</summary>
public sealed record VersionModel(
    UpdateType UpdateType,
    string? FinalVersion,
    [property: JsonConverter(typeof(VersionModel.Ticks))] TimeSpan MaintenanceTimer,
    string? Message,
    string? Url)
{
    public static VersionModel ErroredVersion { get; } = new(UpdateType.error, "0,0,0", TimeSpan.Zero, "Version Error!", "");

    /// <summary>
    /// True for error as well as for update and force, so ErroredVersion passes this test too.
    /// </summary>
    public bool HasUpdate => UpdateType != UpdateType.none;

    /// <summary>
    /// Zero and negative timers both mean no break.
    /// </summary>
    public bool HasBreakTime => MaintenanceTimer > TimeSpan.Zero;

    private sealed class Ticks : JsonConverter<TimeSpan>
    {
        public override TimeSpan Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            new(reader.GetInt64());

        public override void Write(Utf8JsonWriter writer, TimeSpan value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(value.Ticks);
    }
}
