using System.Runtime.CompilerServices;
using NUnit.Framework;
using Quillmere.Interface;

namespace Quillmere.Tests.Flow;

public class SceneMemoryTests
{
    [Test]
    public void OnTheMapNothingIsLeftOfTheCampInMemory()
    {
        using var stage = new ScreenStage(Place.Camp);
        var screen = LookAround(stage);
        stage.Go(Place.Map);
        stage.Tap("SettingsButton"); // the finger remembers what it has touched last

        GC.Collect();
        Assert.That(screen.IsAlive, Is.False);
    }

    /// <summary>On its own, for the test's method would keep what it has seen.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference LookAround(ScreenStage stage)
    {
        var screen = stage.Widgets.Root!.SceneObject;
        stage.Widgets.Tooltip.Show(screen, "Here");
        stage.Open(ModalGeneric1ButtonDefinition.Presets.Simple1Button("News", "There is some."));
        return new WeakReference(screen);
    }
}
