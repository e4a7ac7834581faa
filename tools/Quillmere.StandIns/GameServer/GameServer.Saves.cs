/*
 * Stores a player's camp and game as numbered packets and hands them out again. SendPack first
 * checks that the device knows the current save, then collects packets in _arriving. The last
 * packet of a type makes Join test the whole and put it into _whole, and the one that ends the
 * upload makes Commit replace the save. Both dictionaries go by session and type, so devices don't
 * mix.
 */
using System.IO;
using System.Linq;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.StandIns;

// The cloud save. Packets wait aside, by device, until the last of the upload has come, so a broken one harms nothing.
public sealed partial class GameServer
{
    private const int MostPackets = 20_000;

    /// <summary>What an upload of an older version is called, which names none. Only the device that has made it hears that.</summary>
    private const string WithoutId = "1";

    private readonly Dictionary<(string Session, string Type), Dictionary<int, string>> _arriving = [];
    private readonly Dictionary<(string Session, string Type), List<string>> _whole = [];

    /// <summary>
    /// Gives the account's own list, which Commit changes in place.
    /// </summary>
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
        var (stored, text) = (PacketsOf(player, packet.Type), (call.Session!, packet.Type));
        // An upload passes if there is no save yet, if it names the time of the last one, or if
        // its Uploads include the current one. The last id in Uploads becomes the current one, so
        // a device that missed the final answer can send again.
        if (HasSave(player) && player.LastUpload.Ticks != packet.LastUpdate
            && !(packet.Uploads ?? [WithoutId]).Contains(UploadOf(player, call)))
            throw new RefusalException(409, "Another device has uploaded");
        if (packet.Data is null || packet.Data.Length > PackSize || packet.PackNumber < 1 || packet.PackNumber > packet.PackCount
            || packet.PackCount > MostPackets)
            throw new RefusalException(400, "Bad packet");

        // A first packet throws away what an earlier, unfinished upload has left.
        if (packet.FirstPack || !_arriving.TryGetValue(text, out var arrived))
            arrived = _arriving[text] = [];
        arrived[packet.PackNumber] = packet.Data;
        // A packet that hasn't arrived is taken from the stored save, so unchanged ones needn't be
        // sent: of three, sending only the second keeps the first and third.
        if (packet.IsLastData)
            _whole[text] = Join(Enumerable.Range(1, packet.PackCount).Select(n =>
                arrived.GetValueOrDefault(n) ?? stored.ElementAtOrDefault(n - 1) ?? ""));
        if (packet.EndsUpload)
            Commit(player, packet, call);

        return new FilePackChangedAttribReceived("Stored", player.Id, packet.PackNumber, packet.Data.Length, player.LastUpload.Ticks);
    }

    /// <summary>Also for a device that has missed what happened to its save meanwhile.</summary>
    [Operation(APIType.GetSyncedAccount)]
    private LoginModel GetSyncedAccount(Call call) => Describe(call.Player) with { UploadId = UploadOf(call.Player, call) };

    private static bool HasSave(Account account) => account.CampPackets.Count + account.GamePackets.Count > 0;

    private static string? UploadOf(Account account, Call call) =>
        account.Uploader == Hash(call.Session!) ? WithoutId : account.Uploader;

    private static List<string> Join(IEnumerable<string> packets)
    {
        List<string> text = [.. packets];
        try
        {
            // The result isn't used; unzipping only proves that the packets fit together.
            GzipClass.UnZip(string.Concat(text));
            return text;
        }
        catch (InvalidDataException)
        {
            throw new RefusalException(422, "The packets make no whole");
        }
    }

    /// <summary>Camp and game change together.</summary>
    private void Commit(Account player, FilePackSender packet, Call call)
    {
        foreach (var type in (string[])[FilePacketManager.CampType, FilePacketManager.GameType])
        {
            // A type that wasn't uploaded keeps its packets.
            if (!_whole.Remove((call.Session!, type), out var text))
                continue;

            PacketsOf(player, type).Clear();
            PacketsOf(player, type).AddRange(text);
        }

        (player.DragonPower, player.Stars) = (packet.PowerDragon, packet.StarCamp);
        // The time also identifies an upload, so it must grow even if the clock stands still or
        // goes back: after 1000, another at 1000 becomes 1001.
        player.LastUpload = Now > player.LastUpload ? Now : player.LastUpload.AddTicks(1);
        player.Uploader = packet.Uploads is [.., var id] ? id : Hash(call.Session!);
    }
}
