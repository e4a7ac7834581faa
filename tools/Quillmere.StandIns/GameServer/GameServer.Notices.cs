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

    /// <summary>All gems at once, but one text at a time: the game shows no more. Whoever asks again has not got the answer.</summary>
    [Operation(APIType.GetMessages)]
    private static List<InboxMessage> GetMessages(Call call)
    {
        const int MostRemembered = 10;
        if (call.Sender is not { } player)
            return [];

        var key = call.Header(Terminology.AnswerKey);
        if (player.HandedOut.Find(answer => answer.Key == key) is { } lost)
            return lost.Messages;

        var waiting = player.Messages;
        var batch = waiting.FindAll(static message => message.Type != "Message") is { Count: > 0 } gems
            ? gems : waiting[..Math.Min(1, waiting.Count)];
        batch.ForEach(message => waiting.Remove(message));
        if (batch.Count > 0 && key.Length > 0)
            player.HandedOut.Add(new(key, batch));
        if (player.HandedOut.Count > MostRemembered)
            player.HandedOut.RemoveAt(0);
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

public sealed record HandedOutMessages(string Key, List<InboxMessage> Messages);
