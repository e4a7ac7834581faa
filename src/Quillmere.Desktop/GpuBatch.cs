/*
 * Draws a frame's quads through OpenGL, and needs the window's context from construction to
 * disposal. Each frame the public Draw clears the screen, uploads the vertices and the changed
 * atlas pages, and then goes through the passes in order. Within a pass, neighbouring quads with
 * an equal QuadLook are gathered into a run, and each run binds its page and program once. The
 * vertex buffer and the place that the attributes point at are kept between frames, so both are
 * renewed only when they no longer fit.
 */
using System.Numerics;
using Quillmere.Engine.Drawing;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>Submits a draw list: one vertex buffer for the frame, and a call for each stretch of quads that look alike.</summary>
internal sealed unsafe class GpuBatch : IDisposable
{
    /// <summary>
    /// Two floats at 0, two at 8, four bytes at 16 and four at 20 make 24; Vertex and the offsets
    /// in PointAt have to agree with it.
    /// </summary>
    private const int BytesOfVertex = 24;

    /// <summary>Indices have 16 bits, so longer lists are drawn in stretches.</summary>
    private const int QuadsInStretch = 65_536 / 4;

    private readonly GpuPages _pages = new();
    private readonly GpuProgram _plain = GpuProgram.Plain();
    private readonly GpuProgram _toned = GpuProgram.Toned();
    private readonly uint _array;
    private readonly uint _elements;
    private uint _vertices;
    private int _capacity;
    /// <summary>
    /// First quad that the attributes in the vertex array point at, or -1 when they have to be set
    /// again.
    /// </summary>
    private int _stretch = -1;

    public GpuBatch()
    {
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        _elements = MakeElements();
        Rlgl.DisableVertexArray();

        // The library believes that a second window still blends as the first one did.
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    public void Draw(DrawList list, int width, int height)
    {
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.ClearColor(0, 0, 0, 255);
        OpenGl.Clear(OpenGl.ColourBuffer); // no more: without a card, depths are wiped pixel by pixel
        if (list.QuadCount == 0)
            return;

        Upload(list);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling(); // sprites turn like pages, and both faces are drawn
        Rlgl.EnableColorBlend();
        Rlgl.ActiveTextureSlot(0);
        _pages.Update(Atlas.Shared);
        Rlgl.EnableVertexArray(_array);
        Rlgl.EnableVertexBufferElement(_elements);
        foreach (var pass in list.Passes)
            Draw(list.Vertices, pass, new Vector2(width, height));
        Rlgl.DisableVertexBufferElement();
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_elements);
        _plain.Dispose();
        _toned.Dispose();
        _pages.Dispose();
    }

    private void Draw(ReadOnlySpan<Vertex> vertices, Pass pass, Vector2 screen)
    {
        var (first, end) = (pass.First, pass.First + pass.Count);
        // This look matches no page, so the empty run before the first visible quad is dropped by
        // the overload below.
        var look = new QuadLook(QuadLook.Nowhere, 0, false);
        for (var quad = first; quad < end; quad++)
        {
            var next = QuadLook.Of(vertices.Slice(quad * 4, 4), look, pass.Camera, screen);
            if (next == look)
                continue;

            Draw(first, quad - first, look, pass.Camera);
            (first, look) = (quad, next);
        }

        Draw(first, end - first, look, pass.Camera);
    }

    private void Draw(int first, int count, QuadLook look, in Matrix4x4 camera)
    {
        if (look.Page == QuadLook.Nowhere)
            return;

        _pages.Bind(look.Page, look.Copy);
        (look.IsToned ? _toned : _plain).Use(camera);
        while (count > 0)
        {
            // With first 16000 and count 1000, start is 0 and 384 quads are drawn; the next round
            // starts at 16384 and draws the other 616.
            var start = first / QuadsInStretch * QuadsInStretch;
            var now = Math.Min(count, start + QuadsInStretch - first);
            PointAt(start);
            Rlgl.DrawVertexArrayElements((first - start) * 6, now * 6, null);
            (first, count) = (first + now, count - now);
        }
    }

    private void Upload(DrawList list)
    {
        if (list.QuadCount > _capacity)
            Grow(list.QuadCount);
        fixed (Vertex* vertices = list.Vertices)
            Rlgl.UpdateVertexBuffer(_vertices, vertices, list.Vertices.Length * BytesOfVertex, 0);
    }

    private void Grow(int quads)
    {
        // Powers of two, at least 1024, keep a slowly growing list from needing a new buffer each
        // frame: 1500 quads get room for 2048.
        _capacity = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(quads, 1024));
        if (_vertices != 0)
            Rlgl.UnloadVertexBuffer(_vertices);
        _vertices = Rlgl.LoadVertexBuffer(null, _capacity * 4 * BytesOfVertex, true);
        // The attributes still refer to the buffer just unloaded, so even the same stretch has to
        // be pointed at anew.
        _stretch = -1;
    }

    /// <summary>Lets index 0 mean the first corner of a quad.</summary>
    private void PointAt(int quad)
    {
        if (_stretch == quad)
            return;

        _stretch = quad;
        var start = quad * 4 * BytesOfVertex;
        Rlgl.EnableVertexBuffer(_vertices);
        Attribute(0, 2, Rlgl.FLOAT, start);
        Attribute(1, 2, Rlgl.FLOAT, start + 8);
        Attribute(2, 4, Rlgl.UNSIGNED_BYTE, start + 16);
        Attribute(3, 4, Rlgl.UNSIGNED_BYTE, start + 20);
        Rlgl.DisableVertexBuffer();

        static void Attribute(uint place, int parts, int type, int offset)
        {
            // Bytes are normalised, so the shader reads 255 as 1.0; floats arrive as they are.
            Rlgl.SetVertexAttribute(place, parts, type, type == Rlgl.UNSIGNED_BYTE, BytesOfVertex, offset);
            Rlgl.EnableVertexAttribute(place);
        }
    }

    private static uint MakeElements()
    {
        var elements = new ushort[QuadsInStretch * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        // Two triangles share corners 0 and 2: quad 1 gets 4, 5, 6, 4, 6, 7. The last quad, 16383,
        // ends at 65535, the highest a ushort holds.
        for (var i = 0; i < elements.Length; i++)
            elements[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        fixed (ushort* first = elements)
            return Rlgl.LoadVertexBufferElement(first, elements.Length * sizeof(ushort), false);
    }
}
