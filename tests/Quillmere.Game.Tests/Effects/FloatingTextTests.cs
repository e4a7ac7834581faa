/*
 * Makes floating texts through the static creators of FloatingText, lets time run on an
 * ObjectStage and checks where the texts stand, how large they are and when they go. Each test
 * gets a stage of its own from Start. Where a creator's result isn't used, the text is found again
 * on the stage, by Newest or FindAll.
 */
using System.Linq;
using System.Numerics;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Texts;
using Quillmere.Flow;
using Quillmere.Languages;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Effects;

public class FloatingTextTests
{
    private ObjectStage _stage = null!;

    [SetUp]
    public void Start() => _stage = new ObjectStage();

    [TearDown]
    public void End() => _stage.Dispose();

    private static Template Points => FloatingTextManager.Instance.PointsAmountPrefabs[0];

    /// <summary>The text that was made last.</summary>
    private SceneObject Newest()
    {
        // Takes the last one found, so it relies on FindAll giving the texts in the order they
        // were made, and it fails if there is none.
        var texts = new List<FloatingText>();
        _stage.FindAll(texts);
        return texts[^1].SceneObject;
    }

    [Test]
    public void ATextGrowsRisesFlattensAndIsGoneAfterTwoSeconds()
    {
        FloatingText.CreateDeathHealedPointsText(15, Points, new Vector3(1, 2, -1));
        var text = Newest();
        Assert.That(text.Get<TextRenderer>()!.Text, Is.EqualTo("+۱۵").Or.EqualTo("+" + CPRConverter.GetNumberByLocalize("15")));
        var start = text.Position.Y;
        Assert.That(start, Is.GreaterThan(2), "it stands on the point");

        // The times add up: at 0.55 s it is at full size, at 1.95 s it has risen and is being
        // flattened, and at 2.05 s it and its motions are gone.
        _stage.Run(0.55f);
        Assert.That(text.LocalScale, Is.EqualTo(Vector3.One));
        _stage.Run(1.4f);
        Assert.That(text.Position.Y - start, Is.InRange(0.4f, 1.1f));
        Assert.That(text.LocalScale.Y, Is.InRange(0.01f, 0.9f));
        _stage.Run(0.1f);
        Assert.That((text.IsAlive(), _stage.Motions.Count(text)), Is.EqualTo((false, 0)));
    }

    [Test]
    public void WhatACreatureCallsStaysWithItWhereverItIs()
    {
        var speaker = _stage.AddObject();
        speaker.Position = new Vector3(7, 5, 0);
        FloatingText.CreateOverheadSpeech("Hi", Points, speaker.Position, speaker);
        var call = Newest();
        // The speaker moves after the call was made. A text left behind would end 2 to the left of
        // it, far outside the 0.3 that is allowed.
        speaker.Position += new Vector3(2, 0, 0);
        _stage.Run(1.5f);

        var way = call.Position - speaker.Position;
        Assert.That((way.X, way.Y), Is.EqualTo((0f, 0.5f)).Within(0.3f));
    }

    [Test]
    public void TextsThatAppearAtOnePlaceStepApart()
    {
        FloatingText.CreateChainText("Misc/Combo_2A", 2, Vector3.Zero);
        for (var i = 0; i < 6; i++)
            FloatingText.CreateDeathHealedPointsText(28, Points, Vector3.Zero);
        _stage.Run(1.5f);

        var texts = new List<FloatingText>();
        _stage.FindAll(texts);
        // Boxes are cut to 0.7 of their height, so a slight overlap at top or bottom is let pass.
        // Each box meets itself, hence the count of 1; at least seven, one chain text and six of
        // points, rules out an empty pass.
        var letters = texts.Select(text => text.SceneObject.FindBelow<TextRenderer>()!.Bounds)
            .Select(box => Bounds.Around(box.Centre, box.Size * new Vector3(1, 0.7f, 1))).ToList();
        Assert.That(letters.ConvertAll(one => letters.Count(one.Intersects)), Has.Count.AtLeast(7).And.All.EqualTo(1),
            "each touches only itself");
    }

    [Test]
    public void ATextFliesToItsGoalAndTellsOnceThatItIsThere()
    {
        var arrived = new List<Vector2>();
        var text = FloatingText.CreateEventCurrencyAtLocation(Vector3.Zero, 3)!;
        text.FlyToPosition(new Vector2(5, -2), 0.5f)
            .AddCompleteCallback(() => arrived.Add(new Vector2(text.SceneObject.Position.X, text.SceneObject.Position.Y)));

        _stage.Run(2.4f);
        Assert.That(arrived, Is.Empty);
        _stage.Run(1);
        // One true value says two things: the callback came once only, and it came within 0.01 of
        // the goal.
        Assert.That(arrived.Select(place => Vector2.Distance(place, new Vector2(5, -2)) < 0.01f), Is.EqualTo(new[] { true }));
        Assert.That(text.IsAlive(), Is.False);
    }

    /// <summary>
    /// The sizes fit 1 + 2 · ln(points) / ln(525000): for 100 that is 1 + 2 · 4.605 / 13.171 =
    /// 1.6993. Zero has no logarithm and must come out at 1, as one point does.
    /// </summary>
    [TestCase(0, 1)]
    [TestCase(1, 1)]
    [TestCase(100, 1.6993f)]
    [TestCase(525000, 3)]
    public void MorePointsAreLarger(int points, float size)
    {
        FloatingText.CreateBonusPointsText("", points, Points, Vector3.Zero, 0);
        var text = Newest();
        _stage.Run(0.6f);
        Assert.That(text.LocalScale.X, Is.EqualTo(size).Within(1e-3));
    }

    [TestCase(TextAppearLocationID.Left, -1, 0)]
    [TestCase(TextAppearLocationID.Right, 1, 0)]
    [TestCase(TextAppearLocationID.Above, 0, 1)]
    [TestCase(TextAppearLocationID.Below, 0, -1)]
    [TestCase(TextAppearLocationID.OverlapObject, 0, 0)]
    public void AWordAboutAThingStandsBesideIt(TextAppearLocationID where, int right, int up)
    {
        ObjectStage.Define("Egg");
        var egg = _stage.Create("Egg");
        var text = FloatingText.CreateInfoText("hello", InfoTextColorID.Green, egg, where)!.SceneObject;
        var box = Globals.GetTotalBounds(egg.m_root!);

        // No time has run, so this is the place at creation. A sign of 0 needs exact equality, so
        // the text may not be off the other axis at all.
        Assert.That((Math.Sign(text.Position.X - egg.X), Math.Sign(text.Position.Y - egg.Y)), Is.EqualTo((right, up)));
        if (right != 0)
            Assert.That(Math.Abs(text.Position.X - egg.X), Is.GreaterThan(box.Size.X / 2));
    }

    [Test]
    public void EveryKindOfTextHasItsLook()
    {
        ObjectStage.Define("Egg", kind => kind.DragonPower = 7);
        var egg = _stage.Create("Egg");
        for (var chain = 0; chain < 9; chain++)
            FloatingText.CreateChainText("Misc/Combo_3B", chain, Vector3.Zero);
        foreach (var currency in new[] { CurrencyID.Emblems, CurrencyID.Stone, CurrencyID.Premium, CurrencyID.Energy })
            FloatingText.CreateCurrencyFloatingText("+1", currency, Vector3.Zero, 2);
        foreach (var colour in Enum.GetValues<InfoTextColorID>())
            FloatingText.CreateInfoText("hello", colour, egg, parentToObject: true, true, true, true, TextAppearLocationID.Above);
        FloatingText.CreateCelebrationText(Vector3.Zero);
        FloatingText.CreateDragonPowerUp(egg);
        FloatingText.CreateObjectMatchedPointsText(30, FloatingTextManager.Instance.PointsAmountPrefabs[1], egg);

        var texts = new List<FloatingText>();
        _stage.FindAll(texts);
        // Nine chain texts, four currencies, one for each of three colours and three single ones.
        // A further InfoTextColorID would raise the count.
        Assert.That(texts, Has.Count.EqualTo(19));

        // Some of them move with the egg, which is gone before they are.
        egg.DestroyDrawnObject_Immediate();
        _stage.Run(2.1f);
        Assert.That(texts.Where(text => text.IsAlive()), Is.Empty);
        Assert.That(_stage.Errors.Concat(_stage.Reported), Is.Empty);
    }

    [Test]
    public void ATemplateWithoutATextIsReportedAndLeavesNothing()
    {
        var before = _stage.Roots.Count;
        Assert.That(FloatingText.Create("hello", TextTypeID.LocKey, PrefabDB.GetPrefab("Root"), Vector3.Zero, 1, 1, 1, 1), Is.Null);
        Assert.That(FloatingText.Create("hello", TextTypeID.Text, PrefabDB.GetPrefab("Root"), Vector3.Zero, 1, 1, 1, 1), Is.Null);
        FloatingText.CreateCurrencyFloatingText("+1", CurrencyID.Life, Vector3.Zero, 1);
        _stage.Step();

        // Three calls make five reports between them, so a call may report more than once.
        Assert.That(_stage.Reported, Has.Count.EqualTo(5));
        Assert.That(_stage.Roots, Has.Count.EqualTo(before + 1), "the manager of the looks");
    }
}
