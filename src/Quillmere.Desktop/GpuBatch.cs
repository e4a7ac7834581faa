using System.Numerics;
using System.Text;
using Quillmere.Engine.Drawing;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>Submits a draw list: one vertex buffer for the frame, one draw call for each camera.</summary>
internal sealed unsafe class GpuBatch : IDisposable
{
    private const string VertexCode = """
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 place;
        layout(location = 2) in vec4 colour;
        layout(location = 3) in vec4 tone;
        uniform mat4 camera;
        out vec2 texel;
        flat out int page;
        out vec4 tint;
        flat out vec4 shift;
        void main()
        {
            // All corners of a quad lie on one page, and nothing on a page reaches its right edge.
            page = int(floor(place.x));
            texel = vec2(place.x - float(page), place.y);
            tint = colour;
            shift = tone;
            gl_Position = camera * vec4(position, 0.0, 1.0);
        }
        """;

    private const int BytesOfVertex = 24;

    /// <summary>Indices have 16 bits, so longer lists are drawn in stretches.</summary>
    private const int QuadsInStretch = 65_536 / 4;

    private readonly GpuPages _pages = new();
    private uint _program;
    private int _camera;
    private int _pagesRead;
    private readonly uint _array;
    private readonly uint _elements;
    private uint _vertices;
    private int _capacity;
    private int _stretch = -1;

    public GpuBatch()
    {
        ReadPages(1);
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
        Rlgl.ClearScreenBuffers();
        if (list.QuadCount == 0)
            return;

        if (Atlas.Shared.Pages.Count != _pagesRead)
            ReadPages(Atlas.Shared.Pages.Count);
        Upload(list);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling(); // sprites turn like pages, and both faces are drawn
        Rlgl.EnableColorBlend();
        Rlgl.EnableShader(_program);
        _pages.Bind(Atlas.Shared);
        Rlgl.EnableVertexArray(_array);
        Rlgl.EnableVertexBufferElement(_elements);
        foreach (var pass in list.Passes)
        {
            Rlgl.SetUniformMatrix(_camera, Matrix4x4.Transpose(pass.Camera));
            for (var (first, left) = (pass.First, pass.Count); left > 0;)
            {
                var start = first / QuadsInStretch * QuadsInStretch;
                var count = Math.Min(left, start + QuadsInStretch - first);
                PointAt(start);
                Rlgl.DrawVertexArrayElements((first - start) * 6, count * 6, null);
                (first, left) = (first + count, left - count);
            }
        }

        Rlgl.DisableVertexBufferElement();
        Rlgl.DisableVertexArray();
        _pages.Unbind();
        Rlgl.DisableShader();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_elements);
        Rlgl.UnloadShaderProgram(_program);
        _pages.Dispose();
    }

    /// <summary>Makes a shader for so many pages. Without a graphics card each pixel pays for every page that the shader knows.</summary>
    private void ReadPages(int count)
    {
        if (_pagesRead > 0)
            Rlgl.UnloadShaderProgram(_program);
        _pagesRead = count;
        _program = Compile(VertexCode, FragmentCode(count));
        _camera = Locate("camera");
        Rlgl.EnableShader(_program);
        for (var i = 0; i < count; i++)
            Rlgl.SetUniform(Locate($"page{i}"), &i, (int)ShaderUniformDataType.Int, 1);
        Rlgl.DisableShader();
    }

    private static string FragmentCode(int pages)
    {
        var code = new StringBuilder("""
            #version 330
            in vec2 texel;
            flat in int page;
            in vec4 tint;
            flat in vec4 shift;
            out vec4 pixel;

            """);
        for (var i = 0; i < pages; i++)
            code.Append("uniform sampler2D page").Append(i).Append(";\n");
        code.Append(PixelColours.Glsl).Append("""

            void main()
            {
                // The smaller copies of a page are clean only so far down.
                float level = min(mipLevel(dFdx(texel) * PAGE_SIZE, dFdy(texel) * PAGE_SIZE), LAST_LEVEL);
                vec4 colour = vec4(0.0);

            """);
        for (var i = 0; i < pages; i++)
            code.Append(i == 0 ? "    " : "    else ").Append("if (page == ").Append(i).Append(") colour = textureLod(page").Append(i)
                .Append(", texel, level);\n");
        code.Append("""
                pixel = mixPixel(colour, tint, shift);
            }
            """);
        return code.Replace("PAGE_SIZE", $"{Atlas.PageSize}.0").Replace("LAST_LEVEL", $"{Atlas.MipLevels - 1}.0").ToString();
    }

    private static uint Compile(string vertex, string fragment)
    {
        fixed (byte* vertexCode = Encoding.ASCII.GetBytes(vertex + "\0"))
        fixed (byte* fragmentCode = Encoding.ASCII.GetBytes(fragment + "\0"))
        {
            var program = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
            return program != 0 && program != Rlgl.GetShaderIdDefault()
                ? program
                : throw new NotSupportedException("The graphics driver refuses the game's shader: Quillmere needs OpenGL 3.3.");
        }
    }

    private int Locate(string uniform)
    {
        fixed (byte* name = Encoding.ASCII.GetBytes(uniform + "\0"))
            return Rlgl.GetLocationUniform(_program, (sbyte*)name);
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
        _capacity = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(quads, 1024));
        if (_vertices != 0)
            Rlgl.UnloadVertexBuffer(_vertices);
        _vertices = Rlgl.LoadVertexBuffer(null, _capacity * 4 * BytesOfVertex, true);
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
            Rlgl.SetVertexAttribute(place, parts, type, type == Rlgl.UNSIGNED_BYTE, BytesOfVertex, offset);
            Rlgl.EnableVertexAttribute(place);
        }
    }

    private static uint MakeElements()
    {
        var elements = new ushort[QuadsInStretch * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < elements.Length; i++)
            elements[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        fixed (ushort* first = elements)
            return Rlgl.LoadVertexBufferElement(first, elements.Length * sizeof(ushort), false);
    }
}
