using System.IO;
using Quillmere.Engine.Storage;

namespace Quillmere.StandIns;

/// <summary><c>./play --stand-ins</c>: the game with everything around it, and with saves of its own.</summary>
internal static class Program
{
    private static int Main(string[] words)
    {
        OutsideWorld? world = null;
        try
        {
            DataFolder.Path = DataFolder.Usual + "-stand-ins";
            return Desktop.Program.Run(words, prepare: stage =>
            {
                // Beside the data folder: the world outside is still there when the player has lost their files.
                world = new OutsideWorld(Directory.CreateDirectory(Path.TrimEndingDirectorySeparator(DataFolder.Path) + "-world").FullName);
                world.Connect(stage);
            });
        }
        finally
        {
            world?.Dispose();
        }
    }
}
