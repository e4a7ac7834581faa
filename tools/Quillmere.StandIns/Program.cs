using System.IO;
using System.Linq;
using Quillmere.Engine.Storage;
using Quillmere.Market;

namespace Quillmere.StandIns;

/// <summary><c>./play --stand-ins</c>: the game with everything around it, and with saves of its own.</summary>
internal static class Program
{
    /// <summary>Sells through the payment gateway, whose page opens in the browser.</summary>
    private const string Gateway = "--gateway";

    /// <summary>Followed by an <see cref="EventPhase"/>: how far the live event has come.</summary>
    private const string Event = "--event";

    private static int Main(string[] words)
    {
        var forGame = new List<string>(words);
        forGame.Remove(Gateway);
        EventPhase? phase = null;
        if (forGame.IndexOf(Event) is >= 0 and var place)
        {
            if (!Enum.TryParse<EventPhase>(forGame.ElementAtOrDefault(place + 1), ignoreCase: true, out var named))
            {
                Console.Error.WriteLine($"{Event} is followed by announced, running or ended.");
                return 2;
            }

            phase = named;
            forGame.RemoveRange(place, 2);
        }

        OutsideWorld? world = null;
        try
        {
            DataFolder.Path = DataFolder.Usual + "-stand-ins";
            return Desktop.Program.Run([.. forGame], prepare: stage =>
            {
                // Beside the data folder: the world outside is still there when the player has lost their files.
                world = new OutsideWorld(Directory.CreateDirectory(Path.TrimEndingDirectorySeparator(DataFolder.Path) + "-world").FullName);
                if (words.Contains(Gateway))
                    world.Get<Store>().Type = MarketType.Zarinpal_Web;
                world.Get<GameServer>().EventIs = phase;
                world.Connect(stage);
            });
        }
        finally
        {
            world?.Dispose();
        }
    }
}
