using NUnit.Framework;
using Quillmere.Core;

namespace Quillmere.Tests.Core;

public class TimerTests
{
    [TestCase(-5, 8)]
    [TestCase(-9, 10)]
    [TestCase(2, 1)]
    [TestCase(4, 0)]
    public void AClampedUpdateStaysBetweenZeroAndTheLength(float delta, float left)
    {
        var timer = new Timer(10);
        timer.TimeTravelTo(3);
        timer.Update(delta, clamp: true);
        Assert.That(timer.TimeLeft, Is.EqualTo(left));
    }

    [Test]
    public void ATimerKeepsItsRangeThroughSetAndSave()
    {
        using var stage = new GameStage();
        var timer = new Timer(20, 30);
        timer.Set(5);
        var loaded = new Timer(timer.GetSaveDataObject());
        Assert.That((loaded.TimeLeft, loaded.OriginalTime), Is.EqualTo((5f, 5f)));

        loaded.Reset();
        Assert.That(loaded.TimeLeft, Is.InRange(20, 30).And.EqualTo(loaded.OriginalTime));
    }
}
