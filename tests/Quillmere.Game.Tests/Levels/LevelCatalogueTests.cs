/*
 * Holds down that HWLevelDBService stays empty whatever it is given, and that adding a
 * Component_LifeAppointment reports an error naming its object but does not stop the loading.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Tests.Levels;

public class LevelCatalogueTests
{
    [Test]
    public void TheCatalogueTakesNoLevels()
    {
        using var stage = new ScreenStage(Place.Map);
        var catalogue = new HWLevelDBService();

        // A real level from the loaded data, so the empty answers cannot come from handing over
        // nothing.
        catalogue.AddLevelData(ScreenStage.SomeLevel, LevelDataManager.LevelData[ScreenStage.SomeLevel]!);
        catalogue.SetLevelIsOnWorldMap(ScreenStage.SomeLevel);

        List<LevelData>[] answers =
        [
            catalogue.GetAllLevels(), catalogue.GetWorldMapLevels(), catalogue.GetNonWorldMapLevels(), catalogue.GetEventLevels(),
            catalogue.GetTestLevels(),
        ];
        Assert.That(answers, Has.All.Empty);
        Assert.That(catalogue.IsWorldMapLevelsInitialised, Is.False);
    }

    [Test]
    public void ATemplateThatStillCountsLivesLoadsAndIsNamed()
    {
        using var stage = new GameStage();
        stage.AddObject("Hearts").Add<Component_LifeAppointment>();
        // Single also fails when there is a second error.
        Assert.That(stage.Errors.Single(), Does.Contain("Component_LifeAppointment is deprecated, gameObject=Hearts"));
    }
}
