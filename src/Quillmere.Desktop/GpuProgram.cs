using System.Numerics;
using System.Text;
using Quillmere.Engine.Drawing;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>One way to colour pixels. Without a graphics card, each pixel pays for all that its program could do.</summary>
internal sealed unsafe class GpuProgram : IDisposable
{
    // Nothing is drawn in perspective, and to say so spares a division.
    private const string VertexCode = """
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 place;
        layout(location = 2) in vec4 colour;
        layout(location = 3) in vec4 tone;
        uniform mat4 camera;
        noperspective out vec2 texel;
        noperspective out vec4 tint;
        flat out vec4 shift;
        void main()
        {
            // All corners of a quad lie on one page, and nothing on a page reaches its right edge.
            texel = vec2(fract(place.x), place.y);
            tint = colour;
            shift = tone;
            gl_Position = camera * vec4(position, 0.0, 1.0);
        }
        """;

    private const string FragmentCode = """
        #version 330
        noperspective in vec2 texel;
        noperspective in vec4 tint;
        flat in vec4 shift;
        out vec4 pixel;
        uniform sampler2D page;

        """;

    private readonly uint _program;
    private readonly int _camera;

    private GpuProgram(string fragmentCode)
    {
        fixed (byte* vertex = Encoding.ASCII.GetBytes(VertexCode + "\0"))
        fixed (byte* fragment = Encoding.ASCII.GetBytes(FragmentCode + fragmentCode + "\0"))
            _program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        if (_program == 0 || _program == Rlgl.GetShaderIdDefault())
            throw new NotSupportedException("The graphics driver refuses the game's shader: Quillmere needs OpenGL 3.3.");

        fixed (byte* name = "camera\0"u8)
            _camera = Rlgl.GetLocationUniform(_program, (sbyte*)name);
    }

    /// <summary>For most quads.</summary>
    public static GpuProgram Plain() => new("void main() { pixel = texture(page, texel) * tint; }");

    /// <summary>For quads whose <see cref="Vertex.Tone"/> changes their colours.</summary>
    public static GpuProgram Toned() => new(PixelColours.Glsl + "\nvoid main() { pixel = mixPixel(texture(page, texel), tint, shift); }");

    /// <summary>It draws what is drawn next.</summary>
    public void Use(Matrix4x4 camera)
    {
        Rlgl.EnableShader(_program);
        Rlgl.SetUniformMatrix(_camera, Matrix4x4.Transpose(camera));
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(_program);
}
