using System.IO;
using System.Linq;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.StandIns;

// The cloud save. Packets wait aside until the last of their text has come, so a broken upload harms nothing.
public sealed partial class GameServer
{
    private const int MostPackets = 20_000;

    private readonly Dictionary<(string Player, string Type), Dictionary<int, string>> _arriving = [];

    private static List<string> PacketsOf(Account account, string type) => type switch
    {
        FilePacketManager.CampType => account.CampPackets,
        FilePacketManager.GameType => account.GamePackets,
        _ => throw new RefusalException(400, "No such type"),
    };

    [Operation(APIType.GetPack)]
    private static FilePackChangedAttrib GetPack(Call call)
    {
        var number = checked((int)call.Number("PackNumber"));
        var data = PacketsOf(call.Player, call["Type"]).ElementAtOrDefault(number - 1) ?? throw new RefusalException(404, "No such packet");
        return new FilePackChangedAttrib("Here", number, data);
    }

    [Operation(APIType.SendPack)]
    private FilePackChangedAttribReceived SendPack(Call call)
    {
        var (player, packet) = (call.Player, call.Body<FilePackSender>());
        var stored = PacketsOf(player, packet.Type);
        if (packet.Data is null || packet.Data.Length > PackSize || packet.PackNumber < 1 || packet.PackNumber > packet.PackCount
            || packet.PackCount > MostPackets)
            throw new RefusalException(400, "Bad packet");

        if (packet.FirstPack || !_arriving.TryGetValue((player.Id, packet.Type), out var arrived))
            arrived = _arriving[(player.Id, packet.Type)] = [];
        arrived[packet.PackNumber] = packet.Data;
        if (packet.IsLastData)
        {
            Commit(stored, [.. Enumerable.Range(1, packet.PackCount).Select(n =>
                arrived.GetValueOrDefault(n) ?? stored.ElementAtOrDefault(n - 1) ?? "")]);
            (player.DragonPower, player.Stars, player.LastUpload) = (packet.PowerDragon, packet.StarCamp, Now);
        }

        return new FilePackChangedAttribReceived("Stored", player.Id, packet.PackNumber, packet.Data.Length, player.LastUpload.Ticks);
    }

    /// <summary>A device sends only what differs from its own last upload; after that of another device the pieces don't fit.</summary>
    private static void Commit(List<string> stored, List<string> packets)
    {
        try
        {
            GzipClass.UnZip(string.Concat(packets));
        }
        catch (InvalidDataException)
        {
            throw new RefusalException(409, "The packets make no whole");
        }

        stored.Clear();
        stored.AddRange(packets);
    }
}
