/*
 * Checks a building site from its first second of work to the finished thing: work is added by
 * hand, gems cut the rest short, and saved data carry the remaining time over to another site.
 * AddSite places the site in cell (1, 0) of whatever board is current, so a BoardStage has to be
 * opened before it is called. Work goes in through AddProgress, and the tests then step or run the
 * stage to let the bar, the dialogs and the finished thing follow.
 */
using System.Linq;
using NUnit.Framework;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Tests.Boards;

namespace Quillmere.Tests.Behaviours;

public class BuildSiteTests
{
    [Test]
    public void ASiteIsDoneAfterSoMuchWorkAndShowsItsBarOnlyMeanwhile()
    {
        using var stage = new BoardStage(". . .");
        var site = AddSite();

        site.AddProgress(secondsOfWork: 60);
        Assert.That(site.SceneObject.Has<Component_ProgressMeter>());
        stage.Step();
        stage.Step();
        Assert.That(site.Get<Component_ProgressMeter>()!.ProgressBarSlider!.Value, Is.EqualTo(60f / 90).Within(0.001));
        // The bar outlives the work by a moment: two steps later it still shows 60 of 90 seconds,
        // and by the third step without new work it has to be gone.
        stage.Step();
        Assert.That(site.SceneObject.Has<Component_ProgressMeter>(), Is.False, "nobody works any more");

        site.AddProgress(secondsOfWork: 30);
        stage.Step();
        // 60 + 30 seconds reach the 90 that AddSite sets, so the site is gone and the tree stands
        // in its cell.
        Assert.That((site.Done, site.IsAlive(), stage[1, 0]!.Definition.PrefabName), Is.EqualTo((true, false, "LifeTree_1")));
        Assert.That(stage.Reported.Concat(stage.Errors), Is.Empty);
    }

    [Test]
    public void GemsLeaveOneSecondOfWorkAndAreOnlyTakenOnce()
    {
        using var stage = new BoardStage(". . .");
        var site = AddSite();
        Currencies.Credit(CurrencyID.Premium, 5);
        var gems = Currencies.GetCurrencyAmount(CurrencyID.Premium);
        site.AddProgress(secondsOfWork: 1);
        site.Event_SpeedUpConfirmed();
        site.Event_SpeedUpConfirmed(); // the button was pressed twice, and so there were two dialogs
        stage.Run(seconds: 0.2f);
        // Two confirmations cost the price of 2 only once. One second of work remains, which the
        // two halves below use up.
        Assert.That(Currencies.GetCurrencyAmount(CurrencyID.Premium), Is.EqualTo(gems - 2));

        site.AddProgress(secondsOfWork: 0.5f);
        stage.Step();
        Assert.That(stage.Board.SceneObject.GetAllBelow<Component_SpeedUpButton>(), Is.Empty, "its bar has come back without the button");
        site.AddProgress(secondsOfWork: 0.5f);
        Assert.That(site.Done);
    }

    [Test]
    public void ASavedSiteGoesOnWhereItWas()
    {
        using var stage = new BoardStage(". . .");
        var site = AddSite();
        site.AddProgress(secondsOfWork: 80);

        var loaded = stage.AddObject().Add<Component_Constructible>();
        // This site gets no Init, so its target, price and the 90 - 80 = 10 seconds left can only
        // come from the saved data.
        loaded.InitFromSaveData(site.GetSaveDataObject());

        Assert.That(loaded.GetSaveDataObject().m_timeLeft.m_timeLeft, Is.EqualTo(10).Within(0.001));
        Assert.That((loaded.GetSaveDataObject().m_targetPrefabName, loaded.GetSaveDataObject().m_speedUpCost),
            Is.EqualTo(("LifeTree_1", 2)));
    }

    private static Component_Constructible AddSite()
    {
        var built = MatchObjectDefinition.Definitions["Build_Site_1x1"]!.CreateInMetaCell(new MetaCell(1, 0, 1, 1))!;
        built.MainInitialization();
        built.Constructible!.Init(new BuildMenu_ItemDefinition
        {
            ObjectDef = MatchObjectDefinition.Definitions["LifeTree_1"]!,
            BuildTime_Mins = 1,
            BuildTime_Seconds = 30,
            SpeedUpCost = 2,
        });
        return built.Constructible;
    }
}
