using System.Text.Json.Nodes;

namespace Quillmere.Online;

public enum Modules { _default, Chat }

/// <summary>One message to the realtime server; the properties are the members of its JSON.</summary>
public sealed record RealtimeRequest(byte ModuleId, byte Command, JsonObject? Data);

/// <summary>One message from it.</summary>
public sealed record RealtimeResponse(byte ModuleId, byte Command, JsonObject? Data);

/// <summary>A feature that talks over the realtime connection, and gets the messages that carry its id on the main thread.</summary>
public abstract class RealtimeBaseModule
{
    private IRealTimeService? _realTimeService;

    public abstract Modules ModuleId { get; }

    public void Init(IRealTimeService realTimeService)
    {
        _realTimeService ??= realTimeService;
        _realTimeService.RegisterModule(this);
    }

    public abstract void HandleResponse(RealtimeResponse response);

    /// <summary>False without a connection: then nothing is sent, nor kept for later.</summary>
    protected bool SendRequest(byte command, JsonObject? data) =>
        _realTimeService is { IsStarted: true } service && service.SendMessage(new RealtimeRequest((byte)ModuleId, command, data));
}
