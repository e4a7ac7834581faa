/*
 * Builds a sloping board of 21 by 15 cells, each with ground and a swaying thing, and counts taps
 * on the buttons. OnStart connects the buttons and makes the cells once; after that, OnLateStep
 * keeps the sparks just behind the widget.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Motion;
using Quillmere.Engine.Particles;
using Quillmere.Engine.Widgets;

namespace Quillmere.DevTools;

/// <summary>A scene to look at everything at once: a sample board full of swaying things behind all widgets, which really work.</summary>
public sealed class Gallery : Component
{
    private const int Columns = 21;
    private const int Rows = 15;

    private static readonly string[] _things =
    [
        "dreamflower-1", "dreamflower-2", "dreamflower-3", "dreamflower-4", "dreamflower-5", "lifetree-3", "livingstone-1", "egg?mint",
        "dragon?mint&tier2",
        "dragon?cherry&tier3", "magic-coin-2", "premium-1", "beacon-3", "nest?blossom",
    ];

    public Widget widget = null!;
    public ParticleSystem sparksBehind = null!;
    public Label counter = null!;

    private int _taps;

    /// <summary>Every button of the sheet counts here.</summary>
    public void Count()
    {
        _taps++;
        counter.Text = $"{_taps}";
    }

    protected override void OnStart()
    {
        // Adding to Tapped keeps the handlers a button already has.
        foreach (var button in SceneObject.Top.GetAllBelow<Button>())
            button.Tapped += Count;

        for (var y = Rows - 1; y >= 0; y--)
            for (var x = 0; x < Columns; x++)
                AddCell(x, y);
    }

    /// <summary>Widgets get their numbers anew whenever the tree changes.</summary>
    protected override void OnLateStep() => sparksBehind.Queue = widget.Queue - 1;

    private void AddCell(int x, int y)
    {
        // One step in x moves by A and C, one step in y by B and D.
        var place = new Vector2(Board._A_Iso * x + Board._B_Iso * y, Board._C_Iso * x + Board._D_Iso * y);
        // The height on the board serves as depth too.
        var cell = new SceneObject($"Cell {x} {y}", SceneObject) { LocalPosition = new Vector3(place, place.Y) };
        cell.Add<GroundSurface>(ground =>
        {
            ground.Picture = Stage.Content.Pictures.Get("land-meadow");
            ground.SortingOrder = -1;
        });

        var thing = new SceneObject("Thing", cell);
        // Stepping by 5 through 14 names shares no factor, so a row shows them all before
        // repeating. Cell 2, 1 gets index 13, the last.
        thing.Add<SpriteRenderer>(sprite => sprite.Picture = Stage.Content.Pictures.Get(_things[(x * 5 + y * 3) % _things.Length]));
        // Starts at -4 so that the turn of 8 swings evenly to 4 and back.
        thing.LocalAngles = new Vector3(0, 0, -4);
        // Times run from 0.8 to 1.7 seconds, so neighbours sway out of step: cell 1, 1 takes 0.8
        // and cell 2, 1 takes 1.5.
        Stage.Motions.RotateBy(thing, new Vector3(0, 0, 8),
            new Pace { Seconds = 0.8f + (x * 7 + y * 3) % 10 * 0.1f, Ease = Ease.InOutSine, Repeat = Repeat.PingPong });
    }
}
