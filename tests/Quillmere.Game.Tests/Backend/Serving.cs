using NUnit.Framework;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.StandIns;

namespace Quillmere.Tests.Backend;

/// <summary>The services without the game, and waiting for what takes real time.</summary>
internal static class Serving
{
    /// <summary>The small stored values, also before the services have started.</summary>
    public static PlayerPrefsAdapter Store => new(onlyUseStrings: false, prefix: "");

    public static void StartServices(this GameStage stage)
    {
        HWServices.Init(static () => true);
        stage.Run(seconds: 0.5f);
    }

    public static void StepUntil(this GameStage stage, Func<bool> condition)
    {
        for (var watch = System.Diagnostics.Stopwatch.StartNew(); !condition(); System.Threading.Thread.Yield())
        {
            Assert.That(watch.Elapsed.TotalSeconds, Is.LessThan(30), "it never happened");
            stage.Step();
        }
    }

    /// <summary>Ends the run and starts the services again, some hours later.</summary>
    public static void RestartServices(this GameStage stage, OutsideWorld world, double hours = 0)
    {
        stage.Restart();
        stage.Clock.SetUtcNow(stage.Clock.UtcNow.AddHours(hours));
        world.Connect(stage);
        stage.StartServices();
    }
}
