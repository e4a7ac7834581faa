/*
 * Checks texts that players write themselves, from shaping a name to breaking a chat message into
 * lines, along with shouts and the ranges of font codes. PlayerText.Shape makes typed text fit to
 * draw and Unshape undoes it for editing, so expected values are mostly built with Shape or
 * CPRConverter instead of being spelled out. Widths are measured with the label under test, which
 * keeps the tests independent of the font's exact sizes.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.DevTools;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Tests.Languages;

public class PlayerTextTests
{
    /// <summary>
    /// The way there and back must lose nothing, including the non-joiner, brackets, digits and
    /// Latin words among Persian ones.
    /// </summary>
    [TestCase("Nova 2")]
    [TestCase("گل‌اندام")]
    [TestCase("بالا (کلاه) 12")]
    [TestCase("آتش Big Red بزرگ")]
    public void AShapedNameCanBeEditedAgain(string typed) => Assert.That(PlayerText.Unshape(PlayerText.Shape(typed)), Is.EqualTo(typed));

    [Test]
    public void WhatAPlayerWroteIsShownAsItIsAndBreaksByItsOwnScript()
    {
        using var stage = new GameStage(); // in Persian
        // The label is too narrow for both words at this size, and as it may not shrink it has to
        // break the line.
        var label = stage.AddObject().Add<Label>(static label => (label.Width, label.FontSize, label.ShrinksToFit) = (260, 44, false));
        label.ShowPlayerText("[ff0000]first second");
        // A tag typed by a player remains in the text as written.
        Assert.That(label.getFRString(), Is.EqualTo("[ff0000]first\nsecond"));
        label.ShowPlayerText("اژدهایان خواب‌آلوده");
        // The lines are shaped one by one, so the word typed first stands on the upper line.
        Assert.That(label.getFRString(), Is.EqualTo($"{PlayerText.Shape("اژدهایان")}\n{PlayerText.Shape("خواب‌آلوده")}"));
    }

    /// <summary>
    /// leftOfIt is what should be seen to the left of the caret. After Persian letters that is
    /// nothing, as the next letter goes further left, but a number grows to the right, so after
    /// "آدا 12" the caret stands behind the digits.
    /// </summary>
    [TestCase("Ada", "Ada")]
    [TestCase("آدا", "")]
    [TestCase("Ada آدا", "")]
    [TestCase("آدا Ada", "Ada")]
    [TestCase("آدا 12", "۱۲")]
    [TestCase("آدا 12 ", "")]
    [TestCase("آدا 2", "۲", ".5")]
    [TestCase("۹۷", "۰۸ ۹۷", " ۰۸")]
    [TestCase("Ada ", "آدا Ada ", "12 آدا")]
    public void TheCaretStandsWhereTheNextLetterGoes(string typed, string leftOfIt, string behind = "")
    {
        using var stage = new ScreenStage(place: null);
        var label = stage.AddObject().Add<Label>(static label => (label.Size, label.Align) = (new Vector2(900, 100), Align.Left));
        label.SceneObject.Add<TextField>(field => field.label = label).TakeFocus();
        stage.Type(behind);
        // Home takes the caret to the beginning, so the text under test is typed in front of what
        // is already there.
        stage.Strike(Key.Home);
        stage.Type(typed);
        // The caret's position counts from the middle of the label; half the width makes it a
        // distance from the left edge, where the text begins.
        var caret = label.SceneObject.Children.Single(static child => child.Name == "Caret").LocalPosition.X + label.Width / 2;
        Assert.That(caret, Is.EqualTo(label.Measure(PlayerText.Shape(leftOfIt))).Within(1));
    }

    /// <summary>
    /// Digits in place of letters do not hide a bad word. Peacock passes but Peacocky does not, so
    /// the exception holds for that exact word.
    /// </summary>
    [TestCase("Sunny", false)]
    [TestCase("B1TCH3S", true)]
    [TestCase("Peacock", false)]
    [TestCase("Peacocky", true)]
    [TestCase("اژدهای من 2", false)]
    public void BadNamesAreKnownInDisguise(string typed, bool isBad)
    {
        using var stage = new GameStage();
        Assert.That(ProfanityCheck.IsProfane($"\"{PlayerText.Shape(typed)}\""), Is.EqualTo(isBad));
    }

    [Test]
    public void AChatMessageIsBrokenIntoLinesThatFit()
    {
        using var stage = new GameStage();
        var label = stage.AddObject().Add<Label>(static label => label.FontSize = 40);
        // The line end typed by the player is gone and is not counted; breaks tells only those
        // that the method puts in.
        Assert.That((Wrap("good\n day", 100, out var breaks), breaks), Is.EqualTo((" good day", 0)));
        Assert.That((Wrap("یک دو", 900, out breaks), breaks),
            Is.EqualTo(($"{CPRConverter.faConvertLine("دو")} {CPRConverter.faConvertLine("یک")} ", 0)));

        // Sixty letters without a blank cannot fit into 300, so this word has to be split, and the
        // open bracket must not survive.
        var lines = Wrap($"سلام دوست من. big red {new string('ه', 60)} [x 12", 300, out breaks).Split('\n');
        Assert.That(lines, Has.Length.EqualTo(breaks + 1).And.Length.GreaterThan(3).And.None.Empty.And.None.Contains("["));
        // Persian is read from the right, so the first word stands at the end of the first line.
        Assert.That(lines[0], Does.EndWith(CPRConverter.faConvertLine("سلام") + " "));
        Assert.That(lines.Max(line => label.Measure(line)), Is.AtMost(300));

        string Wrap(string text, int width, out int count) => CPRConverter.GetOnlyFRConvert(text, width, out count, label);
    }

    [Test]
    public void AShoutIsALineOfItsCategoryBetweenQuotes()
    {
        using var stage = new GameStage();
        Assert.That(Shouts.GetShout(ShoutCategoryID.Hi), Is.Empty);
        Assert.That(stage.Reported, Has.One.Contains("No shout exists"));
        Shouts.AddShout(ShoutCategoryID.Hi, "Shouts/Hi_2");
        Assert.That(Shouts.GetShout(ShoutCategoryID.Hi), Is.EqualTo($"\"{ScriptLocalization.Get("Shouts/Hi_2")}\""));
    }

    /// <summary>
    /// The end of a range is left out: 600 - 603 gives 600, 601 and 602. The list begins with a
    /// comma.
    /// </summary>
    [Test]
    public void RangesOfCodesAreSpelledOutWithoutTheirEnd() =>
        Assert.That(CreatFontTextMesh.Expand("20, 600 - 603"), Is.EqualTo(",20,600,601,602"));
}
