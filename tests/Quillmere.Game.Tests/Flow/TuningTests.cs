/*
 * Tests Globals.Init, which reads the data sheet and hands its values to the static fields of
 * other classes. The first test uses the content that the stage brings, the second a folder with
 * one small sheet that lacks a value. GameStage resets the static fields first, so the values seen
 * come from this Init.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine.Content;
using Quillmere.Flow;
using Quillmere.Levels;

namespace Quillmere.Tests.Flow;

public class TuningTests
{
    [Test]
    public void TheSheetFillsTheClassesThatUseItsValues()
    {
        using var stage = new GameStage();
        // Read before Init, to show the value that stands there without the sheet.
        Assert.That(Board.k_tilesLeftAtWhichToAddLevelDyingVFX, Is.EqualTo(-1));
        Globals.Init();

        Assert.That(stage.Reported, Is.Empty);
        // The sheet counts minutes and the field seconds: 3 × 60 = 180, and 30 × 60 = 1800 for
        // lives.
        Assert.That(Currencies.k_energyEveryNSeconds, Is.EqualTo(180), "minutes in the sheet");
        Assert.That(Currencies.k_lifeEveryNSeconds, Is.EqualTo(1800));
        Assert.That(Level.s_speedBonusPointsMutliplierRange!.Max, Is.EqualTo(2));
        Assert.That(LevelData.k_levelProgressReward2, Is.EqualTo("Treasure_Chest_2"));
        // Compares the order of the entries too, not only the amounts.
        Assert.That(Globals.CurrencyBaseStorageAmounts.Select(a => $"{a.Key} {a.Value}"), Is.EqualTo(new[]
        {
            "Emblems 500", "Stone 300", "Premium 1000", "Energy 7", "Life 5", "Booster_Shovel 99", "Booster_Bomb 99", "Booster_Swapper 99",
        }));
    }

    [Test]
    public void AMissingValueIsNamedAndThoseBeforeItStay()
    {
        var content = new ContentFolder();
        // Stone and Coin have values, while the Premium row ends after its comma. Init throws
        // there, but the 7 for Stone is already stored and stays.
        content.Add(ContentKind.Sheets, Globals.k_DataResourceFileName,
            "Variable,Value\nBase Stone Storage,7\nBase Coin Storage,5\nBase Premium Storage,");
        using var stage = new GameStage(content: content);

        Assert.That(Globals.Init, Throws.InstanceOf<KeyNotFoundException>().With.Message.Contains("\"Base Premium Storage\""));
        Assert.That(Globals.CurrencyBaseStorageAmounts[CurrencyID.Stone], Is.EqualTo(7));
        Assert.That(stage.Reported,
            Is.EqualTo(new[] { "Herpaderp loading Global Variable [Base Premium Storage]. The value cell in the data sheet is empty!" }));
    }
}
