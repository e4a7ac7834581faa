using System.Numerics;

namespace Quillmere.Engine.Drawing;

/// <summary>
/// Everything that is drawn this frame, world and widgets alike, as sorted quads. The list is kept from frame to
/// frame: vertices are written again only for what has moved, changed or got another place in the order.
/// </summary>
public sealed partial class DrawList(Stage stage)
{
    private readonly List<CameraView> _cameras = [];
    private readonly List<Pass> _passes = [];
    private Vertex[] _vertices = new Vertex[1024];
    private Run[] _runs = new Run[256];
    private int _runCount;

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

    internal void Build()
    {
        Gather();

        _passes.Clear();
        var (quads, run) = (0, 0);
        for (var i = 0; i < _cameras.Count; i++)
        {
            var first = quads;
            if (_cameras[i].Background.A > 0)
                quads += WriteBackground(_cameras[i], quads, run++);
            Write(_cameras[i].CullingMask, ref quads, ref run);
            _passes.Add(new Pass(_cameras[i].Matrix, first, quads - first));
        }

        for (var i = run; i < _runCount; i++)
            _runs[i] = default;
        _runCount = run;
        QuadCount = quads;
    }

    /// <summary>Writes the quads of one camera, except those that stand where they stood in the last frame.</summary>
    private void Write(int cullingMask, ref int quads, ref int run)
    {
        foreach (ref readonly var entry in _entries.AsSpan(0, _count))
        {
            if ((entry.LayerBit & cullingMask) == 0)
                continue;

            if (run == _runs.Length)
                Array.Resize(ref _runs, run * 2);
            ref var written = ref _runs[run++];
            if (written.Renderer != entry.Renderer || written.Stamp != entry.Stamp || written.First != quads)
                written = new Run(entry.Renderer, entry.Stamp, quads, Write(entry.Renderer, quads));
            quads += written.Count;
        }
    }

    private int WriteBackground(CameraView camera, int first, int run)
    {
        if (run == _runs.Length)
            Array.Resize(ref _runs, run * 2);
        _runs[run] = default;

        var (low, high) = camera.View;
        var quad = new Quad(default, new Vector2(low.X, high.Y), high, new Vector2(high.X, low.Y), low, Colour.White, Colour.White);
        Reserve(first + 1);
        Put(quad, _vertices.AsSpan(first * 4, 4), Matrix4x4.Identity, new Brush(camera.Background, Material.Plain));
        return 1;
    }

    private void Reserve(int quads)
    {
        if (quads * 4 > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(quads * 4, _vertices.Length * 2));
    }

    /// <summary>The vertices of one renderer for one camera, as they stand in the buffer.</summary>
    private readonly record struct Run(Renderer? Renderer, int Stamp, int First, int Count);
}
