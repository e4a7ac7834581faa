using System.Linq;
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.Benchmarks;

/// <summary>The camp after weeks: no fog, all land green, full of things and dragons at work, under the whole interface.</summary>
internal static class LateCamp
{
    private const int Things = 700;
    private const int Dragons = 40;

    private static readonly string[] _kinds =
        ["Dreamflower_5", "LifeTree_4", "LivingStone_3", "DragonGrass_3_Root", "Magic_Coin_3_Root", "Stone_2_Root", "Dovecote_3",
            "Carpet_2"];

    public static double FrameMilliseconds()
    {
        var stage = Open();
        return Timing.Fastest(() => stage.Run(seconds: 2), rounds: 10) / 120;
    }

    /// <summary>With the saving of the camp that is left.</summary>
    public static double LoadMilliseconds()
    {
        Open();
        return Timing.Fastest(Enter, rounds: 3);
    }

    /// <summary>Its cards are made anew in each visit.</summary>
    public static double ShopMilliseconds() => Enumerable.Range(0, 3).Min(static _ =>
    {
        var stage = Open();
        var milliseconds = Timing.Fastest(() => OpenShop(stage), rounds: 1);
        Component_View_UberShop.Instance!.CloseShopClicked();
        return milliseconds;
    });

    public static double ScrollingBytes()
    {
        var stage = Open();
        OpenShop(stage);
        stage.Run(seconds: 2);
        return BytesToScroll(InLevel_UIEventHandler.Instance.EggMenu_BG.SceneObject.FindBelow<ScrollView>()!, Vector2.UnitY);
    }

    /// <summary>From one end to the other. The least of some rounds: bars over the board write their seconds meanwhile.</summary>
    public static double BytesToScroll(ScrollView list, Vector2 way)
    {
        const int Steps = 20;
        if (!list.IsNeeded)
            throw new InvalidOperationException("There is too little to scroll.");

        var stage = LoadedGame.Stage;
        foreach (var dragon in Monster.Monsters.ToList())
            dragon.Root!.Active = false; // their work behind the list throws sparks
        List<Component_BaseAnimTween> idling = [];
        stage.FindAll(idling, includeInactive: true);
        idling.ForEach(static sway => sway.Enabled = false); // and a portrait begins a new sway now and then, scrolled or not
        stage.Run(seconds: 5);
        return Enumerable.Range(0, 10).Min(_ =>
        {
            stage.Content.Pictures.PaintNow(stage);
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var step = 0; step <= Steps; step++)
            {
                list.SetDragAmount(way.X * step / Steps, way.Y * step / Steps);
                stage.Step();
            }

            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
    }

    /// <summary>What the frame feels of it; the disk works beside the game.</summary>
    public static double SaveMilliseconds()
    {
        Open();
        return Enumerable.Range(0, 50).Min(static save =>
        {
            _ = HWSaveLoad.localManager; // comes when the last save is done
            Game.Instance!.CurrentLevel!.Points = save;
            HWSaveLoad.SaveSoon();
            var spent = Timing.Fastest(HWSaveLoad.SaveIfDue, rounds: 1);
            return HWSaveLoad.LoadLevelData(Globals.k_homeLevelID)?.m_currentPoints == save
                ? spent
                : throw new InvalidOperationException("The camp has not been saved.");
        });
    }

    /// <summary>From asking for an upload until the first packet has left, in the best of five tries.</summary>
    public static double PackingMilliseconds()
    {
        var stage = Open();
        HWSaveLoad.SaveCamp(Game.Instance!.CurrentLevel!);
        NetworkService.Config!.setserver("http://127.0.0.1");
        var best = Enumerable.Range(0, 5).Min(_ =>
        {
            (LoginManager.UserName, LoginManager.IsAutorized) = ("benchmark", true);
            var worst = Timing.Fastest(LoginManager.PrepareData, rounds: 1);
            while (LoginManager.IsBusySetPacks && !LoginManager.IsStateSpinner)
                worst = Math.Max(worst, Timing.Fastest(() => stage.Step(), rounds: 1));
            LoginManager.LogOutWithoutPayam();
            stage.Run(seconds: 2);
            return worst;
        });
        NetworkService.Config.setserver("");
        return best;
    }

    private static void OpenShop(TestStage stage)
    {
        InLevel_UIEventHandler.Instance.ShowUberShop();
        stage.Step();
    }

    internal static TestStage Open()
    {
        var stage = LoadedGame.Stage;
        stage.Screen.Resize(1280, 720);
        Game.TutorialOn = false;
        Enter();
        if (Monster.NumMonsters < Dragons)
            Fill(stage);
        PopupManager.RemoveList();
        for (var second = 0; second < 10; second++) // the features welcome such a camp
        {
            stage.Run(seconds: 1);
            UIController.Current?.CloseAllPopup();
        }

        return stage;
    }

    private static void Enter()
    {
        var left = Game.Instance!.CurrentLevel;
        Game.Instance.LoadLevel(Globals.k_homeLevelID);
        while (Game.Instance.CurrentLevel == left || Game.GameState != GameStateID.InLevel)
            LoadedGame.Stage.Step();
    }

    /// <summary>The camp has fewer cells than things are wanted: the rest float in orbs.</summary>
    private static void Fill(TestStage stage)
    {
        const int CellsLeftFree = 30;
        foreach (var area in Board.Instance.m_fogMap.FogAreas.Values.ToList())
            area.DEBUG_UnfogInstantly();
        stage.Run(seconds: 10);
        foreach (var cell in Board.Instance.DeadCells.ToList())
            cell.DeathComponent?.InstantHeal(pointsMultiplier: 0);
        stage.Run(seconds: 10);

        for (var i = 0; i < 3; i++)
            Add("MonsterHouse_3", isInOrb: false);
        for (var i = 0; i < Dragons; i++)
            Add($"Dragon_{(i % 2 == 0 ? "Crimson" : "Grass")}_{1 + i % 3}_Root", isInOrb: false);
        stage.Step();
        for (var i = DrawnObject.GetAllDrawnObjects().Count - Dragons; i < Things; i++)
            Add(_kinds[i % _kinds.Length], isInOrb: Board.Instance.AllCells.Count(static cell => cell.EmptyAndAlive) <= CellsLeftFree);
        stage.Run(seconds: 20);

        static void Add(string kind, bool isInOrb) =>
            DrawnObject.CreateInFreeCell(kind, null, shakeCameraVerticalImpact: false, allowLootOrb: true, forceLootOrb: isInOrb);
    }
}
