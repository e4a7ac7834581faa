/*
 * Exercises the object info bar on small staged boards and checks what it shows after taps,
 * presses, drags and direct calls. A layout string fills the squares, with its last text line as
 * row 0, and AddHud supplies the bar under test. Run moves the staged time on, so an assertion
 * placed straight after a call demands that the bar has already changed, while one after Run
 * allows for a delay. The language is static state shared between tests, which is why several of
 * them set it before comparing words.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class ObjectInfoBarTests
{
    [Test]
    public void TheBarTellsOfTheSelectedThingAndWhatFollowsIt()
    {
        // The letter s puts a Dreamflower_1 on square (0, 0), so the next picture expected further
        // down is dreamflower-2.
        using var stage = new BoardStage("s . .");
        LanguageSource.languageIndex = Language.English;
        var bar = stage.AddHud().ObjectInfoBar;
        bar.ClearInfo();
        Assert.That((bar.ObjectName.Text, bar.picture.Active), Is.EqualTo(("Tap a thing to get to know it", false)));

        stage.Tap(stage.PixelOf((0, 0)));
        // Half a second is more than the bar's delay, which lies between 0.2 and 0.3 seconds for a
        // first selection.
        stage.Run(seconds: 0.5f);
        Assert.That((bar.ObjectName.Text, bar.ObjectDesc.Text), Is.EqualTo(("Sleepy Seed - Level 1", "Listen closely: it snores.")));
        Assert.That((bar.nextIcon.PictureName, bar.ChainInfoButton_ForNonDragons.Active, bar.DragonPowerContainer.Active),
            Is.EqualTo(("dreamflower-2", true, false)));

        // No time runs between the destruction and the check, so losing the selected thing must
        // empty the bar within the call itself.
        stage[0, 0]!.DestroyDrawnObject(DeathReasonID.NoHPLeft);
        Assert.That(bar.ObjectName.Text, Is.EqualTo("Tap a thing to get to know it"));

        // From here the bar is fed definitions directly, which covers kinds that do not stand on
        // the board.
        bar.ShowForDefinition(MatchObjectDefinition.Definitions["Dreamflower_8"]!);
        Assert.That(bar.next.Active, Is.False, "it is the last of its chain");

        bar.ShowForDefinition(MatchObjectDefinition.Definitions["Draft_2"]!);
        Assert.That(bar.nextIcon.PictureName, Is.EqualTo("beacon-4"), "three of it become something of another chain");
        bar.ShowForDefinition(MatchObjectDefinition.Definitions["Monument_1"]!);
        Assert.That(bar.nextIcon.PictureName, Is.EqualTo("monument-2"), "it is built on instead of merged");
    }

    /// <summary>
    /// The delay counts for an empty bar only. After 0.2 seconds of pressing nothing shows, after
    /// 0.3 the picture is there, and the second press is checked without running any time, because
    /// a filled bar has to switch immediately.
    /// </summary>
    [Test]
    public void TheBarComesForWhatStaysSelectedAndThenChangesAtOnce()
    {
        using var stage = new BoardStage("s p .");
        var bar = stage.AddHud().ObjectInfoBar;
        bar.ClearInfo();
        stage.Press(stage.PixelOf((0, 0)));
        stage.Run(seconds: 0.2f);
        Assert.That(bar.picture.Active, Is.False);
        stage.Run(seconds: 0.1f);
        Assert.That(bar.icon.PictureName, Is.EqualTo("dreamflower-1"));

        stage.Release(stage.PixelOf((0, 0)));
        stage.Press(stage.PixelOf((1, 0)));
        Assert.That(bar.icon.PictureName, Is.EqualTo("dreamflower-2"));
    }

    /// <summary>
    /// Three quick ways for a selected thing to go are tried in turn: a coin taken by a tap, a
    /// thing destroyed while pressed, and things dragged to a new square. The picture must stay
    /// hidden in every frame, and nothing may remain selected at the end.
    /// </summary>
    [Test]
    public void TheBarDoesNotFlashForWhatGoesAtOnce()
    {
        using var stage = new BoardStage("o t . p\ns s . s");
        var bar = stage.AddHud().ObjectInfoBar;
        bar.ClearInfo();
        var flashes = 0;
        // The watcher must start before the first press, since it counts frames as they pass and
        // cannot find a flash that is already over.
        bar.StartRoutine(Watch());

        stage.Press(stage.PixelOf((0, 1)));
        // The press lasts 0.15 seconds, less than the 0.2 after which the bar is still hidden, so
        // a flash would have to come from a selection that outlives the release.
        stage.Run(seconds: 0.15f);
        stage.Release(stage.PixelOf((0, 1)));
        stage.Run(seconds: 1);
        Assert.That(stage[0, 1], Is.Null, "a tap takes the coin");

        stage.Press(stage.PixelOf((1, 1)));
        stage[1, 1]!.DestroyDrawnObject(DeathReasonID.NoHPLeft);
        stage.Release(stage.PixelOf((1, 1)));
        stage.Run(seconds: 1);

        stage.Drag((3, 1), (2, 1));
        stage.Run(seconds: 1);
        // Moving the thing from (3, 0) to (2, 0) closes the gap in the bottom row and puts three
        // equal things side by side.
        stage.Drag((3, 0), (2, 0));
        stage.Run(seconds: 1);
        Assert.That((stage[2, 1]!.Definition.PrefabName, stage[3, 0]), Is.EqualTo(("Dreamflower_2", (DrawnObject?)null)));
        Assert.That((flashes, DrawnObject.GetAllDrawnObjects().Exists(static thing => thing.Selected)), Is.EqualTo((0, false)));

        IEnumerator<Wait> Watch()
        {
            while (true)
            {
                // Sampling at the end of the frame sees the state the frame finished with. The
                // loop has no exit of its own and goes on as long as the bar's routine is driven.
                yield return Wait.EndOfFrame;
                flashes += bar.picture.Active ? 1 : 0;
            }
        }
    }

    /// <summary>
    /// The bar is filled while the language is Persian, and the name is checked right after the
    /// switch with no new tap, so the bar must renew its words by itself.
    /// </summary>
    [Test]
    public void TheBarChangesWithTheLanguage()
    {
        using var stage = new BoardStage("s . .");
        LanguageSource.languageIndex = Language.Persian;
        var bar = stage.AddHud().ObjectInfoBar;
        stage.Tap(stage.PixelOf((0, 0)));
        stage.Run(seconds: 0.5f);

        LanguageManager.PlayerSelectedNewLanguage("English");
        Assert.That(bar.ObjectName.Text, Is.EqualTo("Sleepy Seed - Level 1"));
    }

    /// <summary>
    /// Checks the data first and the behaviour second: kinds whose tap creates something or runs a
    /// custom function need a text for the action button, and pressing that button must use up a
    /// tap just as tapping the thing does.
    /// </summary>
    [Test]
    public void WhateverATapDoesTheBarDoesToo()
    {
        using var stage = new ScreenStage(Place.Camp);
        var nameless = MatchObjectDefinition.Definitions.Values.Where(static kind =>
            kind is { TapBehavior: { } tap, HideInfoAndHighlight: false, ActionText: "" }
            && (tap.CreateOnTap is not null || tap.Event_CustomTapFunction is not null));
        // Comparing names instead of a count makes a failure list the kinds that lack a text.
        Assert.That(nameless.Select(static kind => kind.PrefabName), Is.Empty);

        var tree = stage.Put("LifeTree_1");
        var bar = InLevel_UIEventHandler.Instance.ObjectInfoBar;
        bar.ShowFor(tree);
        Assert.That((bar.Button_Action_Text.Text, bar.Button_Action.IsUsable), Is.EqualTo(("Shake", true)));
        // The tree has one tap left at this point, so a single action brings m_tapsLeft to 0 and
        // must also make the button unusable.
        bar.TryTriggerObjectAction();
        Assert.That((tree.m_tapsLeft, bar.Button_Action.IsUsable), Is.EqualTo((0, false)));
    }

    /// <summary>
    /// The cases cover the three outcomes: worth 5 at home shows the price, worth 0 at home shows
    /// the button with the trash icon, and in Level_Test the button is hidden although the thing is
    /// worth 5.
    /// </summary>
    [TestCase("Level_Home", 5, true, false)]
    [TestCase("Level_Home", 0, true, true, TestName = "What is worth nothing can be thrown away")]
    [TestCase("Level_Test", 5, false, false, TestName = "In levels everything is needed")]
    public void TheSaleButtonShowsWhatTheThingIsWorth(string level, int worth, bool isShown, bool isTrash)
    {
        using var stage = new BoardStage("s . .", levelID: level);
        var bar = stage.AddHud().ObjectInfoBar;
        stage[0, 0]!.SetDynamicSellValue(worth);

        bar.ShowFor(stage[0, 0]!);

        Assert.That((bar.Button_Sell.SceneObject.Active, bar.TrashIcon.Active), Is.EqualTo((isShown, isTrash)));
        // The amount is compared only where a price is visible, which is the case with worth 5.
        // The expected digits go through the same converter because their form depends on the
        // language.
        if (isShown && !isTrash)
            Assert.That(bar.Button_Sell_Amount.Text, Is.EqualTo(CPRConverter.GetNumberByLocalize("5")));
    }

    /// <summary>
    /// Folding is a choice that outlasts the selection: ShowFor may fill the bar but must not open
    /// the panel. The second press of the button has to open it at once, without a frame in
    /// between.
    /// </summary>
    [Test]
    public void FoldedAwayTheBarStaysSoUntilItIsCalled()
    {
        using var stage = new BoardStage("s");
        var bar = stage.AddHud().ObjectInfoBar;
        bar.UpdateVisibilityOfInfoBarBasedOnCurrentState(playSound: false);
        stage.Run(seconds: 0.1f);
        bar.ShowHideButtonPressed();
        stage.Run(seconds: 0.1f);
        bar.ShowFor(stage[0, 0]!);

        Assert.That((Game.Instance!.ShowingObjectInfoBar, bar.ObjectInfoPanel.SceneObject.Active), Is.EqualTo((false, false)));
        bar.ShowHideButtonPressed();
        Assert.That(bar.ObjectInfoPanel.SceneObject.Active);
    }

    /// <summary>
    /// The text x3 is no known term and appears as it is, while Script/Bonus is looked up and
    /// appears as Bonus!. The save data holds the given string in both cases, so a translated word
    /// does not replace its term.
    /// </summary>
    [TestCase("x3", "x3")]
    [TestCase("Script/Bonus", "Bonus!")]
    public void ALabelShowsATermOrTheTextItselfAndKeepsWhatItWasGiven(string given, string shown)
    {
        using var stage = new BoardStage("s");
        LanguageSource.languageIndex = Language.English;
        stage[0, 0]!.SetLabel(given);

        Assert.That((stage[0, 0]!.ObjectLabel!.Text, stage[0, 0]!.ObjectLabel!.GetSaveDataObject().m_labelText),
            Is.EqualTo((shown, given)));
        stage[0, 0]!.SetLabel("");
        // One step passes before the search, so the removal of the label may take until the next
        // frame.
        stage.Step();
        Assert.That(stage[0, 0]!.m_root!.GetAllBelow<Localization_TextObjectToggler>(), Is.Empty);
    }
}
