using System.Linq;
using System.Numerics;
using Quillmere.Behaviours;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;
using Quillmere.Saves;

namespace Quillmere.Tests.Levels;

/// <summary>A player on the world map who wins levels without playing them.</summary>
internal static class MapPlay
{
    public static WorldMapManager Map => WorldMapManager.Instance;

    public static WorldMap_UIEventHandler Hud => WorldMap_UIEventHandler.Instance;

    public static Component_View_LevelInfoPanel Panel => Hud.LevelInfoPanelScript;

    /// <summary>By the number that the player sees.</summary>
    public static WorldMapLocation PlaceOf(int number) => Map.worldMapLocations.Where(static place => !place.IsCamp).ElementAt(number - 1);

    public static LevelData LevelOf(int number) => PlaceOf(number).m_regularLevelData;

    extension(ScreenStage stage)
    {
        /// <summary>Comes to the map as somebody who has won the road up to a level on an earlier day.</summary>
        public void Reach(int lastWon, bool withTowers = false)
        {
            for (var number = 1; number <= lastWon; number++)
                if (PlaceOf(number) is { HasChallengeLevel: false, IsSecret: false, m_regularLevelData: var level })
                {
                    (level.TimesWon, level.MaxStarsAchieved, level.BestTime, level.HighScore) =
                        (1, 3 - number % 3 / 2, 41 + 17 * number, 180 * number);
                    HWSaveLoad.SaveLevelStats(level.GetSaveDataObject(), level.LevelID);
                }

            LevelDataManager.ReTallyNumStarsEarned();
            WorldMapManager.Init();
            Game.Instance!.player.isTarnwellEnabled = withTowers;
            stage.Revisit();
        }

        /// <summary>Comes back from the first win of a level, as the end of a level has the player do.</summary>
        public void ReturnFromWinning(int number) => stage.ReturnFromWinning(LevelOf(number));

        public void ReturnFromWinning(LevelData level)
        {
            level.TimesWon++;
            Game.Instance!.m_levelJustWon = Game.Instance.m_levelIDJustCompletedForFirstTime = level.LevelID;
            WorldMapManager.RefreshTowerActiveState();
            stage.Revisit();
        }

        public void Revisit()
        {
            Game.Instance!.Request_LoadWorldMap();
            stage.WaitUntil(static () => Game.InWorld && !Game.IsChangingScenes);
            stage.Step();
        }

        /// <summary>Brings a point of the road into the middle of the screen.</summary>
        public void LookAt(float x)
        {
            CameraManager.Instance!.CenterAt(x, 0);
            stage.Run(seconds: 0.1f);
        }

        /// <summary>Scrolls to a place and taps it.</summary>
        public void Choose(WorldMapLocation place)
        {
            Panel.Transitioner.Hide();
            stage.Run(seconds: 0.2f);
            stage.LookAt(place.m_originalPosition.X);
            stage.Tap(CameraManager.Camera!.WorldToScreen(Globals.Vec2(place.m_originalPosition)));
        }

        public void Knock(Component_RivedirTower tower, int times)
        {
            Panel.Transitioner.Hide();
            stage.Run(seconds: 0.2f);
            stage.LookAt(tower.SceneObject.Position.X);
            for (var i = 0; i < times; i++, stage.Run(seconds: 0.2f))
                stage.Tap(CameraManager.Camera!.WorldToScreen(Globals.Vec2(tower.SceneObject.Position) + new Vector2(0, 0.5f)));
        }
    }
}
