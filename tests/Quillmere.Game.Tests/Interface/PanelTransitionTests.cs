/*
 * Drives a panel's transition frame by frame and checks its opacity, its state and whether its
 * scene object is active. Each test gets a fresh stage and a bare panel from SetUp, and Open puts
 * a transition with the wanted times on that panel and shows it at once. The last test needs no
 * panel: it searches the game's templates for dark backdrops and adds up how long each one takes
 * to appear.
 */
using System.Linq;
using System.Text.Json;
using NUnit.Framework;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;

namespace Quillmere.Tests.Interface;

public class PanelTransitionTests
{
    private GameStage _stage = null!;
    private Widget _panel = null!;

    [SetUp]
    public void SetUp()
    {
        _stage = new GameStage();
        _panel = new SceneObject("Panel").Add<Widget>();
    }

    [TearDown]
    public void TearDown() => _stage.Dispose();

    [Test]
    public void APanelFadesInAndGoesOneFrameAfterItBeganToClose()
    {
        var transition = Open(inSeconds: 1);
        _stage.Run(seconds: 0.5f);
        Assert.That(_panel.Opacity, Is.EqualTo(0.5f).Within(0.02f));
        _stage.Run(seconds: 0.6f);
        // By now 1.1 seconds have run, which is past the one-second fade, so the opacity must be
        // exactly 1.
        Assert.That((_panel.Opacity, transition.State), Is.EqualTo((1f, UIStateTransitionID.FullyVisible)));

        transition.Hide();
        Assert.That(transition.IsShowing, Is.False);
        // Hide lowers IsShowing at once but leaves the object active through one more frame; only
        // the second step switches it off.
        _stage.Step();
        Assert.That(_panel.SceneObject.Active, Is.True);
        _stage.Step();
        Assert.That((_panel.SceneObject.Active, transition.State), Is.EqualTo((false, UIStateTransitionID.FullyHidden)));
    }

    [Test]
    public void APanelThatIsAskedBackAtOnceStays()
    {
        var transition = Open(inSeconds: 0.05f);
        _stage.Run(seconds: 0.2f);
        transition.Hide();
        // No frame runs between Hide and Show, so the hiding is still pending and Show has to call
        // it off. The run that follows is long enough for a forgotten hide to take effect.
        transition.Show();
        _stage.Run(seconds: 0.2f);
        Assert.That((_panel.SceneObject.Active, _panel.Opacity, transition.State),
            Is.EqualTo((true, 1f, UIStateTransitionID.FullyVisible)));
    }

    /// <summary>
    /// Either a fade or a delay makes the panel start at opacity 0. With neither it is fully
    /// visible as soon as Show returns, before any frame has run.
    /// </summary>
    [TestCase(0.05f, 0, 0)]
    [TestCase(0, 0.5f, 0)]
    [TestCase(0, 0, 1)]
    public void APanelThatComesAgainBeginsAsTheFirstTime(float inSeconds, float delay, float opacity)
    {
        var transition = Open(inSeconds, delay);
        Assert.That(_panel.Opacity, Is.EqualTo(opacity));
        _stage.Run(seconds: 1);
        transition.Hide();
        _stage.Run(seconds: 1);
        Assert.That(_panel.SceneObject.Active, Is.False);

        transition.Show();
        Assert.That((_panel.SceneObject.Active, _panel.Opacity), Is.EqualTo((true, opacity)));
    }

    [Test]
    public void DelaysAreWaitedFor()
    {
        var transition = Open(inSeconds: 0, delay: 0.5f);
        _stage.Run(seconds: 0.4f);
        Assert.That((transition.IsShowing, _panel.Opacity), Is.EqualTo((false, 0f)));
        _stage.Run(seconds: 0.2f);
        Assert.That((transition.IsShowing, _panel.Opacity), Is.EqualTo((true, 1f)));

        // The first call still waits out the 0.5 seconds of delay, so the panel is there after
        // 0.4. The second call meets a running delay and ends it: at 0.45 seconds the panel could
        // not have gone by waiting alone.
        transition.HideImmediate();
        _stage.Run(seconds: 0.4f);
        Assert.That(_panel.SceneObject.Active, Is.True, "only a delay that runs already is cut short");
        transition.HideImmediate();
        _stage.Run(seconds: 0.05f);
        Assert.That(_panel.SceneObject.Active, Is.False);
    }

    /// <summary>A dusk takes over from the one before it, but only if nothing above it fades in, too.</summary>
    [Test]
    public void WhateverBringsADuskIsThereAtOnce()
    {
        var names = JsonSerializer.Deserialize<Dictionary<string, string>>(_stage.Content.Text("NameFileBundle")!)!.Keys;
        var dusks = names.SelectMany(name => _stage.Templates.Find(name)!.Model.GetAllBelow<Image>(includeInactive: true))
            .Where(static image => image.PictureName == "vignette").Select(static image => image.SceneObject).ToList();
        Assert.That(dusks, Has.Count.GreaterThan(100));

        // A missing Entrance compares as null, which is not Fade, so such a dusk counts as slow
        // too.
        var slow = dusks.Where(static dusk => SecondsUntilShown(dusk) > 0 || dusk.Get<Entrance>()?.Style != EntranceStyle.Fade);
        Assert.That(slow.Select(static dusk => dusk.Parent!.Name).Distinct(), Is.EquivalentTo(new[] { "DefeatHeadline", "Headline_Defeat" }),
            "night falls slowly, on its template and in the HUD");
    }

    /// <summary>What is switched on later comes by itself.</summary>
    private static float SecondsUntilShown(SceneObject dusk)
    {
        var seconds = 0f;
        // The walk adds the times of the dusk and its ancestors, and stops after the first
        // inactive node, whose own time still counts. An active dusk below an inactive panel of
        // 0.3 seconds gives 0.3, whatever stands above that panel.
        for (var node = dusk; node is not null; node = node.Active ? node.Parent : null)
            seconds += node.Get<Component_View_UITransition>()?.TotalTransInTime ?? 0;
        return seconds;
    }

    private Component_View_UITransition Open(float inSeconds, float delay = 0)
    {
        // One delay serves both directions, so a test that waits 0.5 seconds for the panel waits
        // as long for it to leave.
        var transition = _panel.SceneObject.Add<Component_View_UITransition>(t =>
            (t.m_transInSeconds, t.m_delayTransInBySeconds, t.m_delayTransOutBySeconds) = (inSeconds, delay, delay));
        transition.Show();
        return transition;
    }
}
