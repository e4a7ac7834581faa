/*
 * Serves one list of letters to every player and confirms claims against it. WriteLetters has to
 * fill the list before the first call, from the inbox module's built-in answer and OwnLetters,
 * unless it has been set already. The letters stay JSON nodes, so each can carry fields that
 * others lack.
 */
using System.Linq;
using System.Text.Json.Nodes;
using Quillmere.Engine.Storage;
using Quillmere.Online;

namespace Quillmere.StandIns;

// Letters to all players. A claim names no player, so only the device remembers it.
public sealed partial class GameServer
{
    /// <summary>
    /// The server doesn't look at MinVersion or ExpireDate: the letter for a later version and the
    /// expired one are sent like the rest, and sorting them out is left to the game.
    /// </summary>
    private const string OwnLetters = """
        [
          {
            "Id": "1e77e250-0000-4000-8000-000000000003", "MessageType": "Reward", "MinVersion": 1,
            "Title": "One islet, hardly used · یک جزیره، در حد نو",
            "Description": "It didn't fit the letterbox. · توی صندوق پست جا نشد.",
            "Rewards": [{ "RewardType": "Island", "RewardName": "premium_land_1", "Amount": 1 }]
          },
          {
            "Id": "1e77e250-0000-4000-8000-000000000004", "MessageType": "Update", "MinVersion": 1,
            "Title": "Fresh ink · جوهر تازه",
            "Description": "We redrew a few things. · چند چیز را از نو کشیدیم.",
            "UpdateDescription": "We redrew a few things. · چند چیز را از نو کشیدیم.",
            "UpdateType": "Optional", "TargetVersion": "1.2"
          },
          {
            "Id": "1e77e250-0000-4000-8000-000000000005", "MessageType": "PurchaseRecovery", "MinVersion": 1,
            "Title": "This fell off the ship · این از کشتی افتاد",
            "Description": "Paid for, and only a little wet. · پولش را داده‌ای؛ فقط کمی خیس است.",
            "ShopPackId": "tiny"
          },
          {
            "Id": "1e77e250-0000-4000-8000-000000000006", "MessageType": "Reward", "MinVersion": 2,
            "Title": "From the future · از آینده"
          },
          {
            "Id": "1e77e250-0000-4000-8000-000000000007", "MessageType": "Reward", "MinVersion": 1,
            "Title": "Yesterday's bread · نان دیروز",
            "ExpireDate": "2025-01-01T00:00:00"
          }
        ]
        """;

    /// <summary>Unless a test has set others: those that the game has built in, and five more.</summary>
    public List<JsonNode>? Letters { get; set; }

    /// <summary>
    /// Needs exactly one InboxModule with a Config, even if Letters is already set, because the
    /// module is looked up first.
    /// </summary>
    private void WriteLetters()
    {
        var inbox = NetworkService.Modules.OfType<InboxModule>().Single().Config!;
        Letters ??= [.. Read(inbox.GetFakeResponse(APIType.GetGlobalMessages)), .. Read(OwnLetters)];

        static List<JsonNode> Read(string? letters) => Json.Read<List<JsonNode>>(letters) ?? [];
    }

    /// <summary>
    /// Hands over the whole list, whoever asks.
    /// </summary>
    [Operation(APIType.GetGlobalMessages)]
    private List<JsonNode>? GetGlobalMessages(Call call) => Letters;

    /// <summary>
    /// Only checks that the id is listed. Nothing is written down, so claiming the same letter
    /// again succeeds again.
    /// </summary>
    [Operation(APIType.ClaimMessageReward)]
    private bool ClaimMessageReward(Call call) =>
        Letters!.Exists(letter => $"{letter["Id"]}" == call["MessageId"]) ? true : throw new RefusalException(404, "No such letter");
}
