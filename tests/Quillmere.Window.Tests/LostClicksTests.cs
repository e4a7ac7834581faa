using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Desktop;

namespace Quillmere.Window.Tests;

public class LostClicksTests
{
    /// <param name="looks">What each look brings: r, the display reports a press; p, the library does; d, the button is down.</param>
    /// <param name="clicks">So many the game hears of.</param>
    [TestCase("rpd d . . . . .", 1)]
    [TestCase("rd pd . . . . .", 1)]
    [TestCase("p r . . . . .", 1)]
    [TestCase("rd d d d d d d pd . . . . .", 1, Description = "held back by a window manager")]
    [TestCase("r . . . . .", 1, Description = "let go before the library looked")]
    [TestCase("rr . . . . .", 2)]
    [TestCase("r rpd d d . . . . .", 2, Description = "the second is held")]
    [TestCase("rpd . rpd . . . . .", 2)]
    public void EachPressCountsOnceWhoeverReportsItFirst(string looks, int clicks)
    {
        var lostClicks = new LostClicks();
        var lost = new List<Vector2>();

        foreach (var look in looks.Split(' '))
            lostClicks.Look([.. look.Where(static news => news == 'r').Select(static _ => Vector2.One)], look.Contains('p'), look.Contains('d'), lost);

        Assert.That(lost.Count + looks.Count(static news => news == 'p'), Is.EqualTo(clicks));
    }
}
