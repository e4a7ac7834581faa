using System.IO;
using System.Linq;
using Quillmere.Engine.Storage;
using Quillmere.Market;
using Quillmere.Online;

namespace Quillmere.StandIns;

/// <summary><c>./play --stand-ins</c>: the game with everything around it, and with saves of its own.</summary>
internal static class Program
{
    /// <summary>Sells through the payment gateway, whose page opens in the browser.</summary>
    private const string Gateway = "--gateway";

    /// <summary>Followed by an <see cref="EventPhase"/>: how far the live event has come.</summary>
    private const string Event = "--event";

    /// <summary>Followed by what another window has told: both then talk to the same game server, as two devices do.</summary>
    private const string Server = "--server";

    private static int Main(string[] words)
    {
        var forGame = new List<string>(words);
        forGame.Remove(Gateway);
        string? sharedServer = null;
        if (forGame.IndexOf(Server) is >= 0 and var at)
        {
            sharedServer = forGame.ElementAtOrDefault(at + 1);
            if (!Uri.IsWellFormedUriString(sharedServer, UriKind.Absolute))
            {
                Console.Error.WriteLine($"{Server} is followed by the address that another window has told.");
                return 2;
            }

            forGame.RemoveRange(at, 2);
        }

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
                if (sharedServer is not null)
                    NetworkService.Config!.setserver(sharedServer);
                Console.WriteLine($"A second device can play along: --data FOLDER {Server} {NetworkService.Config!.Server}");
            });
        }
        finally
        {
            world?.Dispose();
        }
    }
}
