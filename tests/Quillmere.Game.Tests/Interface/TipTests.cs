/*
 * Checks tutorial tips from the sheet they are loaded from to the window that shows them. The
 * tests use three kinds of stage: a bare GameStage for the tip data, a ScreenStage for the camp,
 * and a LevelPlay for a level that opens with a tip. Tips are asked for through TomeTip, whose
 * lists and record of tips already shown are static, so a test builds its own stage and disposes
 * of it at the end. On the camp stages Game.TutorialOn is switched on before a tip is asked for,
 * because an unforced tip is refused without it.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Effects;
using Quillmere.Engine.Content;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Tests.Levels;

namespace Quillmere.Tests.Interface;

public class TipTests
{
    private const string FirstTip = "Tip_Level_Start_1";

    [Test]
    public void RowsWithoutAnIdAreFurtherPagesAndOnesWithoutATextAreLeftOut()
    {
        const string Header = "Dialog ID,Show In World Map After Level,Speaker Prefab,Focal Object Prefab,Key - Header,Key - "
            + "Body,Cinematics ID,Auto Win?,Once Only?,Lock Input?,Delete on Done?,Force?,Arrow ID\n";
        var content = new ContentFolder();
        // Columns count from the header: in row A the x is under Once Only? and ScrollLock under
        // Arrow ID. The row Ignored has a header but no body and yields no tip. The two rows
        // without an ID become pages two and three of A, so four rows make one tip.
        content.Add(ContentKind.Sheets, TomeTip.k_DataResourceFileName, Header + """
            A,,,,Head,Body,,,x,,,,ScrollLock
            Ignored,,,,Head,,,,,,,,
            ,,Zeza,,,CINEMATIC_ONLY,,,,,,,
            ,,,Rock,Other,Body,,,,,,,
            """);
        content.Add(ContentKind.Sheets, TomeTip.k_DataResourceFileNameTarnwell, Header + "B,,,,Head,Body,,,,,,,\n");
        using var stage = new GameStage(content: content);

        var (state, share) = (0, 0f);
        // Loading goes on a step per call and reports through state and share, so it is called
        // until state leaves 0. The limit of nine calls turns a load that never ends into a failed
        // assertion instead of a hang.
        for (var frame = 0; state == 0 && frame < 9; frame++)
            TomeTip.LoadTips(ref state, ref share);

        Assert.That((state, share, TomeTip.tipsRegular.Count, TomeTip.tipsTarnwell.Count), Is.EqualTo((1, 1f, 1, 1)));
        var tip = TomeTip.tipsRegular["A"]!;
        // The second page has the body CINEMATIC_ONLY, which counts as a text when rows are picked
        // but is shown as an empty one. Page numbers start at 1, so Steps[2] is page 3.
        Assert.That((tip.NumSteps, tip.OnlyOnce, tip.Steps![1].Text, tip.Steps[2].PageNumber), Is.EqualTo((3, true, "", 3)));

        tip.Advance();
        Assert.That(tip.m_locKey_header, Is.EqualTo("Head"), "a page without a header keeps the last");
        tip.Advance();
        Assert.That((tip.m_locKey_header, tip.OnLastPage), Is.EqualTo(("Other", true)));
    }

    [Test]
    public void AnArrowPointsAtTheShopFromTheTipAboutBricksUntilItIsOpened()
    {
        using var stage = new ScreenStage(Place.Camp);
        // Single throws unless exactly one arrow has this type, so a missing or doubled arrow
        // fails here and not at a later assertion.
        var arrow = BouncingArrow.Arrows.Single(static arrow => arrow.ArrowType == HelpArrowTypeID.ShopButton).ArrowObj;
        Game.TutorialOn = true;
        TomeTip.ShowGameTip(GameTipTypeID.Tip_StoneCollected);
        stage.Settle();
        stage.Tap("Tip/Next");
        Assert.That(arrow.Active);

        stage.Tap("UberShopButton");
        Assert.That(arrow.Active, Is.False);
    }

    [Test]
    public void ATipIsTappedThroughAndThenAHandShowsTheMergeUntilThePlayerMakesIt()
    {
        // With readsTips false the opening tip stays up for the test to tap through itself.
        using var stage = new LevelPlay("Level_Start_1", seed: 1, readsTips: false);
        var window = InLevel_UIEventHandler.Instance.TomeTipWindowComponent;
        Assert.That((window.IsShowing, window.m_obj_nextArrow.Active, window.m_obj_doneCheckmark.Active), Is.EqualTo((true, true, false)));

        // The two taps follow each other without a pause: the first turns to the last page, where
        // the checkmark replaces the arrow, and the second is ignored.
        stage.Tap(window.m_label_header);
        stage.Tap(window.m_label_header);
        Assert.That((window.IsShowing, window.m_obj_nextArrow.Active, window.m_obj_doneCheckmark.Active), Is.EqualTo((true, false, true)),
            "the second tap comes too soon to have read the page");
        // Half a second is long enough for the page to count as read, so the next tap closes the
        // window.
        stage.Run(seconds: 0.5f);
        stage.Tap(window.m_label_header);
        stage.Run(seconds: 0.5f);
        Assert.That((window.SceneObject.Active, TomeTip.TipsShownBefore.Contains(FirstTip), stage.Find<MergeLesson>() is not null),
            Is.EqualTo((false, true, true)));

        stage.Play("make p");
        Assert.That(stage.Find<MergeLesson>(), Is.Null);
        Assert.That(stage.Errors, Is.Empty);
    }

    [Test]
    public void TheLevelStandsStillUnderATipWhichIsToldOnce()
    {
        using var stage = new LevelPlay("Level_Start_1", seed: 1, readsTips: false);
        var window = InLevel_UIEventHandler.Instance.TomeTipWindowComponent;
        stage.Run(seconds: 10);
        Assert.That((window.IsShowing, LevelPlay.Level.PlayTime), Is.EqualTo((true, 0f)), "reading takes no time from the player");

        // The drag starts at the very point that is tapped afterwards, so it is the movement of
        // 120 pixels that keeps the page from turning, not the place.
        stage.Drag(new Vector2(640, 500), new Vector2(760, 500));
        Assert.That(window.m_obj_nextArrow.Active, "a drag was meant for the board, so it leaves the page unturned");
        stage.Tap(new Vector2(640, 500));
        stage.Run(seconds: 0.5f);
        stage.Strike(Key.Escape);
        stage.Run(seconds: 1);
        Assert.That((window.IsShowing, LevelPlay.Level.PlayTime > 0), Is.EqualTo((false, true)),
            "a tap anywhere turns the page, and so does the back key");

        stage.Restart();
        // The restart must go through the whole launch, because the point is that the record of
        // shown tips outlives it. The loop gives up after 1000 frames, and its pattern also copes
        // with Game.Instance being null early on.
        Launch.Begin(stage, scene: null, language: null);
        for (var frames = 0; frames < 1000 && Game.Instance is not { CurrentLevel.m_state: LevelStateID.Playing }; frames++)
            stage.Step();
        stage.Run(seconds: 1);
        Assert.That((TomeTip.TipsShownBefore.Contains(FirstTip), TomeTip.AnyTutorialShowing()), Is.EqualTo((true, false)));

        TomeTip.ResetAllProgress();
        // This tip is left open on purpose: the next call is refused only because one is already
        // showing.
        Assert.That(TomeTip.ShowDialog(FirstTip), "after a reset all tips are told again");
        Assert.That(TomeTip.ShowDialog("Tip_CoinsFull"), Is.False, "one at a time");
    }

    [Test]
    public void ATipWaitsUntilTheHandIsEmpty()
    {
        using var stage = new ScreenStage(Place.Camp);
        Game.TutorialOn = true;
        var flower = stage.Put("Dreamflower_1");
        CameraManager.Instance!.CenterOn(flower);
        stage.Settle();
        var place = CameraManager.Camera!.WorldToScreen(flower.Position2D + new Vector2(0, 0.3f));
        // Remembered before the drag, to prove at the end that the flower has landed in another
        // cell.
        var cell = flower.m_metaCell;

        stage.Press(place);
        // ShowDialog answers true although the finger is still down: the tip is accepted now and
        // appears only after the release.
        Assert.That(TomeTip.ShowDialog("Tip_CoinsFull"));
        stage.MoveFinger(place + new Vector2(150, 0));
        stage.Run(seconds: 3);
        Assert.That((TomeTip.AnyTutorialShowing(), MasterObjectMover.DraggedObject), Is.EqualTo((false, flower)));

        stage.Release(place + new Vector2(150, 0));
        stage.Run(seconds: 0.1f);
        Assert.That(TomeTip.AnyTutorialShowing());
        stage.Run(seconds: 1);
        stage.Strike(Key.Back);
        stage.Settle();
        Assert.That((flower.State, flower.m_metaCell!.Equals(cell)), Is.EqualTo((MatchStateID.Idle, false)), "the drag was not lost");
    }

    [Test]
    public void WhatAnswersATapIsNotTalkedOver()
    {
        using var stage = new ScreenStage(Place.Camp);
        // A kind with both an action text and a tip on selection would have the tip cover the
        // answer to the tap. Names are compared instead of a count, so a failure tells which kinds
        // are at fault.
        var interrupted = MatchObjectDefinition.Definitions.Values.Where(static kind =>
            kind is { ActionText.Length: > 0, Selected_GameTip.Length: > 0 });
        Assert.That(interrupted.Select(static kind => kind.PrefabName), Is.Empty);
    }

    [Test]
    public void TheBubbleGrowsWithItsTextWhichKeepsItsSize()
    {
        using var stage = new LevelPlay("Level_Start_1", seed: 1, readsTips: false);
        var window = InLevel_UIEventHandler.Instance.TomeTipWindowComponent;
        foreach (var tip in TomeTip.Tips.Values.Where(static tip => tip.CurrentStep.SpeakerPrefab == "Dragon_ZEZA_Dialog"))
        {
            // The tips are put into the open window directly, past ShowDialog, which would refuse
            // a second one.
            window.SetData(tip);
            stage.Step();
            // A focal object takes room beside the text, so such a page uses the narrow label. A
            // Fit of 1 means the text was not shrunk, and its lower edge must lie above that of
            // the bubble.
            var text = tip.CurrentStep.HasFocalObject ? window.m_label_textNarrow : window.m_label_textWide;
            Assert.That((text.Fit, text.Bounds.Min.Y > window.bubble.Bounds.Min.Y), Is.EqualTo((1f, true)), tip.ID);
        }
    }

    /// <summary>
    /// The cases are: tips on, tips off, and tips off with a forced tip. Only the middle one is
    /// refused.
    /// </summary>
    [TestCase(true, false, true)]
    [TestCase(false, false, false)]
    [TestCase(false, true, true)]
    public void WhoeverHasSwitchedTipsOffOnlySeesThoseThatMustBeSeen(bool isOn, bool isForced, bool shows)
    {
        using var stage = new GameStage();
        TomeTip.Tips.Add("A", new TomeTip { ID = "A", ForceEvenIfTutorialIsOff = isForced });
        Game.TutorialOn = isOn;
        Assert.That(TomeTip.ShowDialog("A"), Is.EqualTo(shows));
    }
}
