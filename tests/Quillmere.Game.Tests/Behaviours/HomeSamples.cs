/*
 * Sets up camp scenes with sleeping dragons, an upgrade and a monument, one per method, on the
 * ScreenStage that the method is handed. The objects go in first, then a click or a popup where
 * the scene has one, and a wait at the end lets things come to rest.
 */
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Services;

namespace Quillmere.Tests.Behaviours;

internal static class HomeSamples
{
    [Sample(Place.Camp)]
    public static void Asleep(ScreenStage stage)
    {
        stage.PutSleepers(3);
        var twin = DrawnObject.CreateAndSwoopAndSetCustomLootBundle(
            "ProgressionDupe_Case_1x1", CameraManager.Position2D, "Dreamflower_5", null, false, 0);
        // The twin swoops in first, so its meter is waited for before the last 3 s run.
        stage.WaitUntil(() => twin!.HasProgressMeter);
        stage.Run(seconds: 3);
    }

    [Sample(Place.Camp)]
    public static void WakeAll(ScreenStage stage)
    {
        stage.PutSleepers(2).Event_SpeedUpClicked();
        stage.Settle();
    }

    [Sample(Place.Camp)]
    public static void ManualControl(ScreenStage stage)
    {
        // Switched on before the dragons are put down, one asleep and one awake.
        Camping.Switch(EFConsts.AB_TEST_KEY__DRAGON_SLEEP_MANUAL_CONTROL_ENABLED, true);
        stage.PutSleepers(1);
        stage.Put(Camping.Dragon);
        stage.Settle();
    }

    [Sample(Place.Camp)]
    public static void Upgrade(ScreenStage stage)
    {
        stage.Put("Dovecote_2").Get<DirectUpgradeObject>()!.OnUpgradeClicked();
        stage.Settle();
    }

    [Sample(Place.Camp)]
    public static void Monument(ScreenStage stage)
    {
        stage.Put("Monument_4").Tapped();
        stage.Settle();
    }

    [Sample(Place.Camp)]
    public static void WakeOne(ScreenStage stage)
    {
        InLevel_UIEventHandler.Instance.wakeDragonPopup.Show(stage.Put(Camping.Dragon).AsMonster!, callback: null);
        stage.Settle();
    }
}
