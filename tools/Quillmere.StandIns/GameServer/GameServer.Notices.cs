using Microsoft.AspNetCore.Builder;
using Quillmere.Online;

namespace Quillmere.StandIns;

// Versions, messages and support.
public sealed partial class GameServer
{
    /// <summary>What every version is told.</summary>
    public VersionModel Version { get; set; } = new(UpdateType.none, "1.0", TimeSpan.Zero, "", "");

    [Operation(APIType.GetServerState)]
    private ServerStateModel GetServerState(Call call) => new(Now);

    /// <summary>All gems at once, but one text at a time: the game shows no more.</summary>
    [Operation(APIType.GetMessages)]
    private static List<InboxMessage> GetMessages(Call call)
    {
        var waiting = call.Sender?.Messages ?? [];
        var batch = waiting.FindAll(static message => message.Type != "Message") is { Count: > 0 } gems
            ? gems : waiting[..Math.Min(1, waiting.Count)];
        batch.ForEach(message => waiting.Remove(message));
        return batch;
    }

    /// <summary>Tests find it among the calls that were heard.</summary>
    [Operation(APIType.ContactUs)]
    private static bool ContactUs(Call call) => call["Message"].Length > 0 ? true : throw new RefusalException(400, "No message");

    private static void ServeSupportPage(WebApplication server) =>
        server.MapGet(Root + "/support", static (string? UserId) => $"Here player {UserId} would write to support.");

    [Operation(APIType.CheckVersion)]
    private VersionModel CheckVersion(Call call) => Version;
}
