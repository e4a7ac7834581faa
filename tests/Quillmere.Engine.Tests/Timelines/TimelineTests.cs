/*
 * Checks Timeline with the clips of a small template, Tower, which SetUp creates anew on a
 * TestStage for each test. The tracks change the child Flag or the TestStageHand on the tower, and
 * the events call Say, which keeps the words in order. A test plays or skips, moves the stage on
 * with Run or Step, and compares values, words or the clip that plays. Without a call to Play, the
 * clip named by First runs.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Timelines;

namespace Quillmere.Engine.Tests.Timelines;

public class TimelineTests
{
    /// <summary>
    /// A key is a value with its second after the @, and the first one stands at 0. A track without
    /// a Target works on the timeline's own object. Idle lists its late event first, so the order
    /// of the calls has to come from the times.
    /// </summary>
    private const string Tower = """
        <object name="Tower">
          <TestStageHand/>
          <Timeline First="Idle">
            <Clips>
              <Clip Name="Idle" Seconds="1" Loops="true">
                <Tracks><Track Target="Flag" Value="angles" Keys="0 90@0.5 0@1" Ease="Linear"/></Tracks>
                <Events><Event At="0.9" Call="Say(late)"/><Event At="0" Call="Say(early)"/></Events>
              </Clip>
              <Clip Name="Tap" Seconds="0.5" Then="Idle">
                <Tracks>
                  <Track Target="Flag" Value="scale" Keys="1 2,3@0.5" Ease="Linear"/>
                  <Track Target="Flag" Value="active" Keys="true false@0.3 true@0.5"/>
                  <Track Target="Flag" Value="SpriteRenderer.Opacity" Keys="1 0@0.5" Ease="Linear"/>
                  <Track Value="TestStageHand.isBusy" Keys="true false@0.5"/>
                </Tracks>
                <Events><Event At="0.5" Call="Say(tapped)" Name="Over"/></Events>
              </Clip>
            </Clips>
          </Timeline>
          <object name="Flag"><SpriteRenderer/></object>
        </object>
        """;

    private TestStage _stage = null!;
    private Timeline _timeline = null!;
    private TestStageHand _hand = null!;
    private SceneObject _flag = null!;

    [SetUp]
    public void MakeTower()
    {
        _stage = new TestStage();
        // The template must be in the content before Create can find it by name.
        _stage.Content.Add(ContentKind.Templates, "Tower", Tower);
        var tower = _stage.Templates.Create("Tower")!;
        (_timeline, _hand, _flag) = (tower.Get<Timeline>()!, tower.Get<TestStageHand>()!, tower.Find("Flag")!);
        Assert.That(_stage.Errors, Is.Empty);
    }

    [TearDown]
    public void CloseStage() => _stage.Dispose();

    [Test]
    public void AClipChangesValuesAndLeadsToTheNext()
    {
        _timeline.Play("Tap");
        _stage.Run(0.25f);
        // Halfway to the keys at 0.5: the scale goes from 1 to 2 and 3, giving 1.5 and 2, and Z
        // keeps its 1.
        Assert.That(Vector3.Distance(_flag.LocalScale, new Vector3(1.5f, 2, 1)), Is.LessThan(1e-4f));
        Assert.That(_flag.Get<SpriteRenderer>()!.Opacity, Is.EqualTo(0.5f).Within(1e-4f));
        Assert.That((_flag.Active, _hand.isBusy), Is.EqualTo((true, true)));
        // Now at 0.35, past the key at 0.3 that switches Flag off. The timeline sits on the tower
        // and runs on.
        _stage.Run(0.1f);
        Assert.That(_flag.Active, Is.False);

        _stage.Run(0.15f);
        Assert.That((_flag.Active, _hand.isBusy, _timeline.Playing), Is.EqualTo((true, false, "Idle")));
        // Idle has just begun, and its event at 0 has not been called yet.
        Assert.That(_hand.Said, Is.EqualTo(new[] { "tapped" }));
        _stage.Run(0.25f);
        // A quarter of a second into Idle is half the way to 90 degrees at 0.5.
        Assert.That(_flag.LocalAngles.Z, Is.EqualTo(45).Within(0.1f));
    }

    [TestCase(1 / 60f)]
    [TestCase(0.45f)]
    [TestCase(2.3f)]
    public void EveryEventComesOnceAPassHoweverLongTheFrames(float frame)
    {
        // A frame of 2.3 spans more than two passes of the one-second clip, whose events must all
        // still be called.
        for (var time = 0f; time < 9.1f; time += frame)
            _stage.Step(frame);

        var passes = _hand.Said.Count(word => word == "late");
        Assert.That(passes, Is.InRange(9, 11));
        // Pairs of early and late show that no event was left out, doubled or called out of turn.
        Assert.That(_hand.Said.Chunk(2).Take(passes), Is.All.EqualTo(new[] { "early", "late" }));
    }

    [Test]
    public void AnEventMayPlayAnotherClip()
    {
        var over = 0;
        _timeline.Reached += name =>
        {
            // The first two calls start Tap again in place of its Then; the third lets it go on to
            // Idle. Three passes take 1.5 of the 2 seconds.
            if (name == "Over" && ++over < 3)
                _timeline.Play("Tap");
        };
        _timeline.Play("Tap");
        _stage.Run(2);

        Assert.That(over, Is.EqualTo(3));
        Assert.That(_timeline.Playing, Is.EqualTo("Idle"));
    }

    [Test]
    public void SkippingRaisesNoEvents()
    {
        _timeline.Skip(0.95f);
        // The skip went past the events at 0 and 0.9. This ends at 0.99, and the next 0.1 enters a
        // new pass, where "early" is due.
        _stage.Run(0.04f);
        Assert.That(_hand.Said, Is.Empty);
        _stage.Run(0.1f);
        Assert.That(_hand.Said, Is.EqualTo(new[] { "early" }));
    }

    [Test]
    public void AWrongTrackIsReportedAndTheOthersPlay()
    {
        _timeline.Clips[1].Tracks[0].Value = "size";
        _timeline.Clips[1].Tracks[1].Keys = "perhaps";
        _timeline.Play("Tap");
        _stage.Run(0.5f);

        // One error for each wrong track, and none for the opacity track, which still reaches its
        // last key.
        Assert.That(_stage.Errors, Has.Count.EqualTo(2));
        Assert.That(_flag.Get<SpriteRenderer>()!.Opacity, Is.Zero);
    }
}

public sealed class TestStageHand : Component
{
    /// <summary>
    /// The template sets this field by its name, so renaming it means changing the track as well.
    /// </summary>
    public bool isBusy;

    public List<string> Said { get; } = [];

    public void Say(string word) => Said.Add(word);
}
