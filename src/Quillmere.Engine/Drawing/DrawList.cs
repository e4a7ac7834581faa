using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>
/// Everything that is drawn this frame, world and widgets alike, as sorted quads. The list is kept from frame to
/// frame: vertices are written again only for what has moved, changed or got another place in the order.
/// </summary>
public sealed partial class DrawList(Stage stage)
{
    /// <summary>Stands for a renderer that several cameras show: its quads are not in one place.</summary>
    private const int NoRun = -1;

    private readonly List<CameraView> _cameras = [];
    private readonly List<Pass> _passes = [];
    private readonly List<Shown> _shown = [];
    private Vertex[] _vertices = new Vertex[1024];
    private Run[] _runs = new Run[256];
    private int _runCount;

    /// <summary>False when some quads need another place in the buffer than they had in the last frame.</summary>
    private bool _isLaidOut;

    /// <summary>Four for each quad: upper left, upper right, lower right, lower left.</summary>
    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, QuadCount * 4);

    public int QuadCount { get; private set; }

    /// <summary>In drawing order.</summary>
    public IReadOnlyList<Pass> Passes => _passes;

    /// <summary>The live cameras in drawing order.</summary>
    public IReadOnlyList<CameraView> Cameras => _cameras;

    internal void Add(CameraView camera)
    {
        _cameras.Add(camera);
        SortCameras();
    }

    internal void Remove(CameraView camera) => _cameras.Remove(camera);

    /// <summary>Stable: of two cameras with the same number the later one draws on top.</summary>
    internal void SortCameras()
    {
        for (var i = 1; i < _cameras.Count; i++)
            for (var k = i; k > 0 && _cameras[k - 1].Order > _cameras[k].Order; k--)
                (_cameras[k - 1], _cameras[k]) = (_cameras[k], _cameras[k - 1]);
    }

    /// <summary>
    /// Every step of the stage ends with this; who changes something between two steps and wants to see it calls it again.
    /// </summary>
    public void Build()
    {
        Gather();
        for (var i = 0; i < _cameras.Count; i++)
        {
            var shown = new Shown(_cameras[i].CullingMask, _cameras[i].Background.A > 0);
            if (i == _shown.Count)
                _shown.Add(default);
            _isLaidOut &= _shown[i] == shown;
            _shown[i] = shown;
        }

        if (!_isLaidOut || _passes.Count != _cameras.Count)
            LayOut();
        for (var i = 0; i < _passes.Count; i++)
        {
            _passes[i] = _passes[i] with { Camera = _cameras[i].Matrix };
            if (_shown[i].HasBackground)
                WriteBackground(_cameras[i], _passes[i].First);
        }
    }

    /// <summary>Gives each camera its run of quads.</summary>
    private void LayOut()
    {
        _isLaidOut = true;
        _passes.Clear();
        var (shown, shownTwice) = (0, 0);
        for (var i = 0; i < _cameras.Count; i++)
            (shown, shownTwice) = (shown | _shown[i].Layers, shownTwice | (shown & _shown[i].Layers));

        var (quads, run) = (0, 0);
        for (var i = 0; i < _cameras.Count; i++)
        {
            var first = quads;
            if (_shown[i].HasBackground)
                quads++;
            Write(_shown[i].Layers, shownTwice, ref quads, ref run);
            _passes.Add(new Pass(default, first, quads - first, _cameras[i].ComesNear));
        }

        for (var i = run; i < _runCount; i++)
            _runs[i] = default;
        _runCount = run;
        QuadCount = quads;
        Reserve(quads);
    }

    /// <summary>Writes the quads of one camera, except those that stand where they stood in the last frame.</summary>
    /// <param name="layers">What the camera shows.</param>
    /// <param name="shownTwice">What more than one camera shows.</param>
    /// <param name="quads">Counts the quads.</param>
    /// <param name="run">Counts the runs.</param>
    private void Write(int layers, int shownTwice, ref int quads, ref int run)
    {
        foreach (ref var entry in _entries.AsSpan(0, _count))
        {
            if ((layers >> entry.Layer & 1) == 0)
                continue;

            if (run == _runs.Length)
                Array.Resize(ref _runs, run * 2);
            ref var written = ref _runs[run];
            if (written.Serial != entry.Serial || written.Stamp != entry.Stamp || written.First != quads)
            {
                written = new Run(entry.Serial, entry.Stamp, quads, Write(entry.Renderer, quads));
                entry.Run = (shownTwice >> entry.Layer & 1) == 0 ? run : NoRun;
            }

            quads += written.Count;
            run++;
        }
    }

    private void WriteBackground(CameraView camera, int place)
    {
        var (low, high) = camera.View;
        var quad = new Quad(default, new Vector2(low.X, high.Y), high, new Vector2(high.X, low.Y), low, Colour.White, Colour.White);
        Put([quad], _vertices.AsSpan(place * 4, 4), Matrix4x4.Identity, new Brush(camera.Background, Material.Plain));
    }

    private void Reserve(int quads)
    {
        if (quads * 4 > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(quads * 4, _vertices.Length * 2));
    }

    /// <summary>What a camera needs quads for.</summary>
    private readonly record struct Shown(int Layers, bool HasBackground);

    /// <summary>The vertices of one renderer for one camera, as they stand in the buffer.</summary>
    private readonly record struct Run(uint Serial, int Stamp, int First, int Count);
}
