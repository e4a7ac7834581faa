/*
 * Checks small components that change how a thing looks: the picture of a nest, the glitter of a
 * letter, and an object hidden while its land is dead. Each test changes the state behind the
 * look, by a tap, by making land dead or by healing it, and then reads the picture or the Active
 * flag. The two tests about land wait 1.1 seconds after the change, so the look may follow with a
 * delay of about a second.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Engine.Drawing;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class SmallPartTests
{
    private const string Nest = "Dragon_Crimson_Nest";

    [Test]
    public void ANestShowsTheEggsThatAreLeftAlsoAfterLoading()
    {
        using var stage = new ScreenStage(Place.Camp);
        var nest = Winning.Add(Nest);
        stage.Run(seconds: 1);
        Assert.That(Look(), Is.EqualTo("nest?cherry"));

        nest.Tapped();
        stage.Run(seconds: 1);
        Assert.That(Look(), Is.EqualTo("nest?cherry&eggs2"));

        // Leaving the camp and returning builds the place again, so the picture must follow from
        // what was kept about the nest.
        stage.Go(Place.Map);
        stage.Go(Place.Camp);
        Assert.That(Look(), Is.EqualTo("nest?cherry&eggs2"));

        // Searches for the nest by name at each call, because the variable nest refers to the
        // object from before the journey.
        static string Look() =>
            DrawnObject.GetAllDrawnObjects().Single(static thing => thing.Definition.PrefabName == Nest)
                .Get<SpriteRenderer>()!.Picture!.Name;
    }

    [Test]
    public void AnUnreadLetterDoesNotGlitterOnDeadLand()
    {
        using var stage = new ScreenStage();
        stage.Enter("Level_Grove_Secret1");
        var letter = DrawnObject.CreateInFreeCell("Letter", null, shakeCameraVerticalImpact: false, allowLootOrb: false)!;
        stage.Run(seconds: 2);
        var glitter = letter.ObjContainer!.SceneObject;
        Assert.That(glitter.Active);

        letter.m_metaCell!.Anchor!.MakeDead(1);
        stage.Run(seconds: 1.1f);

        Assert.That(glitter.Active, Is.False);
    }

    [Test]
    public void WhatOnlyTheLivingWearComesBackWithTheLand()
    {
        using var stage = new BoardStage("s .", land: "1 .");
        var (cell, blossom) = (stage.Board.GetCell(0, 0)!, stage.AddObject());
        stage[0, 0]!.SceneObject.Add<Component_DisableOnDeath>(hider => hider.target = blossom);
        // Checked before any time runs, so adding the component on dead land must hide its target
        // immediately.
        Assert.That(blossom.Active, Is.False);

        cell.DeathComponent!.HitByLifeParticle(strength: 1, itemLevel: 1);
        stage.RunUntil(() => !cell.Dead);
        stage.Run(seconds: 1.1f);

        Assert.That(blossom.Active, Is.True);
    }
}
