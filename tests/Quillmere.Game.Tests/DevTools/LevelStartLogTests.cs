/*
 * Checks the log file of started levels by clicking places on the world map and reading the file
 * back. Open makes the clicks, and Logged deserializes the file again at each use, so it shows
 * what is on disk at that moment.
 */
using System.IO;
using System.Linq;
using NUnit.Framework;
using Quillmere.DevTools;
using Quillmere.Levels;
using Quillmere.Online;

namespace Quillmere.Tests.DevTools;

public class LevelStartLogTests
{
    private static IEnumerable<int> Logged =>
        LoginManager.Deserialize<AttribiutsPlayer>(File.ReadAllBytes(LogFoStateLevel.FilePath))
            .ListPlayerModel.Select(static entry => entry.Level);

    [Test]
    public void EachRunNotesItsFirstLevelAndTheNextOneTheFurthest()
    {
        using var stage = new ScreenStage(Place.Map);
        Assert.That(LogFoStateLevel.FilePath, Does.Not.Exist);

        Open(2, 5, 3);
        Assert.That(Logged, Is.EqualTo(new[] { 2 }));

        stage.Restart();
        stage.Begin();
        stage.Go(Place.Map);
        Open(1);
        // The first run wrote 2 at once. The second adds 5, the furthest of 2, 5 and 3, and then
        // its own first level, 1.
        Assert.That(Logged, Is.EqualTo(new[] { 2, 5, 1 }));
    }

    /// <summary>
    /// Of the levels 0 to 149 the last hundred, 50 to 149, stay and 4 follows: 101 entries. Cut to
    /// 500 bytes the file is unreadable, so 4 stands alone.
    /// </summary>
    [TestCase(false, 101)]
    [TestCase(true, 1)]
    public void ALongLogIsCutAndADamagedOneBegunAnew(bool isDamaged, int entries)
    {
        using var stage = new ScreenStage(Place.Map);
        var old =
            new AttribiutsPlayer { ListPlayerModel = [.. Enumerable.Range(0, 150).Select(static i => new AttribiutPlayer { Level = i })] };
        var bytes = LoginManager.SerializeToByteArray(old);
        Directory.CreateDirectory(Path.GetDirectoryName(LogFoStateLevel.FilePath)!);
        File.WriteAllBytes(LogFoStateLevel.FilePath, isDamaged ? bytes[..500] : bytes);

        Open(4);

        Assert.That(Logged, Is.EqualTo(Enumerable.Range(50, entries - 1).Append(4)));
    }

    private static void Open(params int[] places) =>
        Array.ForEach(places, static place => ServerCvlManager.LevelClicked(WorldMapManager.Instance.worldMapLocations[place]));
}
