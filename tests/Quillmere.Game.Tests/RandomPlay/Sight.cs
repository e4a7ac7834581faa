using System.Linq;
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Inputs;
using Quillmere.Engine.Testing;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Levels;

namespace Quillmere.Tests.RandomPlay;

/// <summary>What a player can see on the screen now, and where.</summary>
internal sealed class Sight(ScreenStage stage)
{
    /// <summary>The level, or else the scene.</summary>
    public string Place =>
        Game.GameState == GameStateID.InFriendCamp ? "a friend's camp" : Game.Instance?.CurrentLevel?.ID ?? stage.Scenes.Current;

    /// <summary>On the map or in a level that goes on, with nothing in the way of the finger or of the back key.</summary>
    public bool IsFree =>
        Game.GameState is GameStateID.WorldMap or GameStateID.InLevel && !Game.IsChangingScenes
        && !Component_View_IsModal.AreAnyPopupsShowing() && Game.NumAndroidBackButtonHandlersShowing == 0
        && (Game.InWorld || (Game.Instance!.CurrentLevel!.m_state == LevelStateID.Playing && !Game.IsSimulationPaused))
        && Enumerable.Range(0, 9).Any(i => IsInTheOpen(stage.Screen.Size * new Vector2(i % 3 + 1, i / 3 + 1) / 4));

    /// <summary>The dialogs and other screens that lie over the place.</summary>
    public IEnumerable<string> Screens => All<Component_View_IsModal>().Concat<Component>(All<BasePopup>())
        .Concat(Game.Instance?.CurrentLevel?.ActivePausers.OfType<Component>() ?? [])
        .Select(static screen => screen.SceneObject.Name).Distinct();

    /// <summary>Also those that something covers: ask <see cref="PixelOf"/>.</summary>
    public List<Touchable> Controls => All<Touchable>().FindAll(static control => control.IsLive
        && control is Toggle or Slider or TextField or { Tapped: not null } or { Pressed: not null } or { Released: not null } or TextLinks
        && control.Get<Widget>() is not { ShownOpacity: <= 0 });

    /// <summary>What lies in the world and can be touched: things on the board, fog, places on the map.</summary>
    public List<(string Name, Vector2 At)> Things => CameraManager.Instance is null || CameraManager.Camera is not { } camera ? [] :
    [
        .. from area in All<Area>()
           where area.IsLive && camera.Shows(area.SceneObject)
           let at = camera.WorldToScreen(Globals.Vec2(area.SceneObject.ToWorld(new Vector3(area.Centre, 0))))
           where IsOnScreen(at)
           select (area.SceneObject.FindAbove<DrawnObject>()?.Definition?.PrefabName ?? area.SceneObject.Name, at),
    ];

    /// <summary>None if a finger can't reach it.</summary>
    public Vector2? PixelOf(Touchable control) =>
        stage.Drawing.Cameras.Any(camera => camera.Shows(control.SceneObject))
        && stage.PixelOf(control.SceneObject) is var at && IsOnScreen(at) && stage.Widgets.Pointer.Find(at) == control ? at : null;

    public bool IsInTheOpen(Vector2 pixel) => stage.Widgets.Pointer.Find(pixel) is null;

    private bool IsOnScreen(Vector2 pixel) => pixel == Vector2.Clamp(pixel, Vector2.Zero, stage.Screen.Size);

    private List<T> All<T>() where T : class
    {
        var all = new List<T>();
        stage.FindAll(all);
        return all;
    }
}
