/*
 * Checks how a Timer counts down, how its time is written in English and Persian, and how its
 * random range outlives Set and saving. The display tests choose the language after making the
 * stage and before asking for the text, which depends on it.
 */
using NUnit.Framework;
using Quillmere.Core;
using Quillmere.Engine.Content;
using Quillmere.Languages;

namespace Quillmere.Tests.Core;

public class TimerTests
{
    /// <summary>
    /// Update takes delta off the 3 seconds left: -5 gives 8, -9 would give 12 and stops at the
    /// length 10, and 4 would give -1 and stops at 0.
    /// </summary>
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

    /// <summary>
    /// 3725 seconds are 1h 2m 5s: with two sections the 5 seconds lift the minutes to 3. 7198
    /// seconds carry over, from 1h 59m 58s to 2h 0m. A negative time loses its sign and its
    /// fraction.
    /// </summary>
    [TestCase(59, 1, "59s")]
    [TestCase(61, 1, "2m")]
    [TestCase(-61.9f, 2, "1m 1s")]
    [TestCase(3725, 1, "2h")]
    [TestCase(3725, 2, "1h 3m")]
    [TestCase(7198, 2, "2h 0m")]
    [TestCase(3725, 3, "1h 2m 5s")]
    public void TheLastSectionShownIsRoundedUp(float seconds, int sections, string expected)
    {
        using var stage = new GameStage();
        LanguageSource.languageIndex = Language.English;
        Assert.That(new Timer(seconds).GetDisplayString(sections), Is.EqualTo(expected));
        Assert.That(Timer.GetDisplayStringSmall(seconds, addLeadingZeros: false, sections), Is.EqualTo(expected));
    }

    [Test]
    public void PersianTimesReadFromTheRight()
    {
        using var stage = new GameStage();
        LanguageSource.languageIndex = Language.Persian;
        Assert.That(Timer.GetDisplayStringSmall(3725, addLeadingZeros: true, 3), Is.EqualTo("\u062b05 \u062f02 \u06331"));
        Assert.That(new Timer(5).GetDisplayString(), Does.EndWith(" \u0665"));
    }

    [Test]
    public void ATimerKeepsItsRangeThroughSetAndSave()
    {
        using var stage = new GameStage();
        var timer = new Timer(20, 30);
        // Set replaces both the time left and the original time but leaves the range, from which
        // Reset on the loaded timer draws anew.
        timer.Set(5);
        var loaded = new Timer(timer.GetSaveDataObject());
        Assert.That((loaded.TimeLeft, loaded.OriginalTime), Is.EqualTo((5f, 5f)));

        loaded.Reset();
        Assert.That(loaded.TimeLeft, Is.InRange(20, 30).And.EqualTo(loaded.OriginalTime));
    }
}
