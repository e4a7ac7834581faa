using System.IO;
using Quillmere.Engine.Storage;
using Quillmere.Market;

namespace Quillmere.StandIns;

/// <summary><c>./play --stand-ins</c>: the game with everything around it, and with saves of its own.</summary>
internal static class Program
{
    /// <summary>Sells through the payment gateway, whose page opens in the browser.</summary>
    private const string Gateway = "--gateway";

    private static int Main(string[] words)
    {
        OutsideWorld? world = null;
        try
        {
            DataFolder.Path = DataFolder.Usual + "-stand-ins";
            return Desktop.Program.Run(Array.FindAll(words, static word => word != Gateway), prepare: stage =>
            {
                // Beside the data folder: the world outside is still there when the player has lost their files.
                world = new OutsideWorld(Directory.CreateDirectory(Path.TrimEndingDirectorySeparator(DataFolder.Path) + "-world").FullName);
                if (words.Contains(Gateway))
                    world.Get<Store>().Type = MarketType.Zarinpal_Web;
                world.Connect(stage);
            });
        }
        finally
        {
            world?.Dispose();
        }
    }
}
