/*
 * Checks how banks of fog cover a board, show themselves and lift: by a tap, by Unfog, after a
 * save and when sold. Each test gives BoardStage two text maps of the same shape, one for what
 * stands on the cells and one for the bank that covers them. Lifting goes piece by piece, so the
 * tests run the clock and then compare stage.Map or the pieces left in the bank.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Progress;
using Quillmere.Saves;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class FogTests
{
    /// <summary>
    /// H and its three + cells are one house of 2 × 2. In a fog map ~ means no fog and a letter
    /// names the bank, but in stage.Map ~ marks a cell that is still covered.
    /// </summary>
    private const string Map = """
        . . s s s
        . . + + s
        . . H + s
        """;

    /// <summary>The house lies under both banks of fog.</summary>
    private const string Fog = """
        ~ ~ A A B
        ~ ~ A B B
        ~ ~ A B B
        """;

    [Test]
    public void ATapLiftsTheFogOnceItsGoalIsReached()
    {
        using var stage = new BoardStage("s . s s", fog: "~ ~ A A");
        var fog = stage.Board.m_fogMap.FogAreas[FogGroupID.A]!;
        Assert.That(fog.SceneObject.IsActiveInScene);
        Assert.That(fog.TextObjectToggler!.GetText(), Does.StartWith(fog.m_fogGoal!.CountLabelText),
            "in Persian the count stands left of the words");

        // The goal is 4, so a count of 3 fills the bar to 3 / 4 = 0.75, and the tap that follows
        // lifts nothing.
        fog.m_fogGoal!.SetSatisfactionCount(3);
        Assert.That(fog.Get<Component_ProgressMeter>()!.ProgressBarSlider!.Value, Is.EqualTo(0.75f));
        fog.Tapped();
        stage.Run(seconds: 1);
        Assert.That(fog.Fog, Has.Count.EqualTo(2));

        fog.m_fogGoal.SetSatisfactionCount(4);
        Assert.That((fog.SceneObject.Has<Component_ProgressMeter>(), fog.ExclamationIcon!.Active), Is.EqualTo((false, true)));
        fog.Tapped();
        stage.Run(seconds: 0.25f);
        // A second tap during the lifting does not hurry it: one of the two pieces is still there.
        fog.Tapped();
        Assert.That(stage.Map, Is.EqualTo("s . s ~"), "one piece after the other");
        stage.Run(seconds: 0.5f);

        Assert.That((stage.Map, fog.IsAlive(), stage.Board.m_fogMap.FogAreas.Count), Is.EqualTo(("s . s s", false, 0)));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void ALargeThingComesUpWholeAndTheNextBankShowsItsFace()
    {
        using var stage = new BoardStage(Map, fog: Fog);
        var (near, far) = (stage.Board.m_fogMap.FogAreas[FogGroupID.A]!, stage.Board.m_fogMap.FogAreas[FogGroupID.B]!);
        // Bank B borders no open cell, just those under A, so it stays hidden until A has gone.
        Assert.That((near.SceneObject.IsActiveInScene, far.SceneObject.IsActiveInScene), Is.EqualTo((true, false)));

        near.Unfog();
        stage.RunUntil(() => !near.IsAlive());

        Assert.That(stage.Map, Is.EqualTo("""
            . . s s ~
            . . + + ~
            . . H + ~
            """));
        // B began with 5 pieces. Two lay over the house and went along with A, which leaves the 3
        // of the right column.
        Assert.That((far.Fog.Count, far.SceneObject.IsActiveInScene), Is.EqualTo((3, true)));
        far.Unfog();
        stage.RunUntil(() => !far.IsAlive());
        Assert.That(stage.Map, Does.Not.Contain("~"));
    }

    [Test]
    public void TheFirstFogToLiftLeadsThePlayerToTheViewLock()
    {
        using var stage = new BoardStage("s . s", fog: "~ ~ A");
        TomeTip.Tips.Add("Tip_ScreenDragLock", new TomeTip { ID = "Tip_ScreenDragLock" });
        var hud = stage.AddHud();
        var arrow = BouncingArrow.Arrows.Single(static arrow => arrow.ArrowType == HelpArrowTypeID.ScrollLock).ArrowObj;
        stage.Board.m_fogMap.FogAreas[FogGroupID.A]!.Unfog();
        stage.RunUntil(() => arrow.Active);
        stage.Run(seconds: 6);
        Assert.That(arrow.Active);

        hud.ScrollLockButton.Event_ButtonPressed();
        stage.Run(seconds: 6); // an unasked tip waits for the hand to rest
        Assert.That((arrow.Active, hud.TomeTipWindowComponent.IsShowing), Is.EqualTo((false, true)));
    }

    [Test]
    [Expects("level that does not save: Level_Test")]
    public void FogThatWasLiftingWhenTheLevelWasLeftWaitsForAnotherTap()
    {
        SaveData_Level save;
        using (var stage = new BoardStage("s . s s s", fog: "~ ~ A A A"))
        {
            var fog = stage.Board.m_fogMap.FogAreas[FogGroupID.A]!;
            fog.m_fogGoal!.SetSatisfactionCount(4);
            fog.Tapped();
            stage.Run(seconds: 0.25f);
            // Written out and read back, so that the next stage gets what a save can carry and not
            // live objects of this one.
            save = HWSaveLoad.Deserialize<SaveData_Level>(HWSaveLoad.Serialize(stage.Level.GetSaveDataObject())!);
        }

        using var next = new BoardStage("s . s s s", fog: "~ ~ A A A", save: save);
        next.Level.FogGoals[FogGroupID.A]!.SetSatisfactionCount(4);
        // The goal is reached again, yet nothing lifts in this second: the piece that had gone
        // stays away, and the other two wait for a tap.
        next.Run(seconds: 1);
        Assert.That(next.Map, Is.EqualTo("s . s ~ ~"));
        next.Board.m_fogMap.FogAreas[FogGroupID.A]!.Tapped();
        next.Run(seconds: 1);
        Assert.That(next.Map, Is.EqualTo("s . s s s"));
    }

    [Test]
    public void FogForSaleAlwaysShowsAndOnlyLiftsWhenItIsPaid()
    {
        using var stage = new BoardStage(Map, fog: Fog);
        var islet = stage.Board.m_fogMap.FogAreas[FogGroupID.B]!;
        islet.m_fogGoal!.GoalType = GameActionTypeID.PremiumLand;
        // The goal changes its type after the stage was set up, so visibility has to be worked out
        // again; behind A, this bank was hidden.
        islet.SetVisibilityBasedOnNeighbors();
        islet.m_fogGoal.SetSatisfactionCount(4);

        islet.Tapped();
        stage.Run(seconds: 1);

        Assert.That((islet.SceneObject.IsActiveInScene, islet.Fog.Count), Is.EqualTo((true, 5)));
        // Emptied first, so that the purchase alone opens the way. The full count of 4 did not.
        islet.m_fogGoal.Reset();
        ShopSaveManager.DidPurchasePremiumLand = true;
        islet.Tapped();
        stage.RunUntil(() => !islet.IsAlive());
    }
}
