/*
 * Binds a few OpenGL calls straight to the system's own library, as typed function pointers that
 * are filled once, when the class is initialised. Callers need a current OpenGL context on their
 * thread.
 */
using System.Runtime.InteropServices;

namespace Quillmere.Desktop;

/// <summary>What the window library can't do or does otherwise.</summary>
internal static unsafe class OpenGl
{
    public const uint ColourBuffer = 0x4000, Texture2D = 0x0DE1, TextureBaseLevel = 0x813C, Rgba = 0x1908, Rgba8 = 0x8058, UnsignedByte = 0x1401;

    /// <summary>
    /// Must stay above the pointers: static fields are filled in the order of the text, and Find
    /// reads this one. A missing library or export fails at initialisation, not at the first call.
    /// </summary>
    private static readonly nint _library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1");

    public static readonly delegate* unmanaged<uint, void> Clear = (delegate* unmanaged<uint, void>)Find("glClear");

    public static readonly delegate* unmanaged<uint, uint, int, void> TexParameteri =
        (delegate* unmanaged<uint, uint, int, void>)Find("glTexParameteri");

    public static readonly delegate* unmanaged<uint, int, uint, int, int, int, uint, uint, void*, void> TexImage2D =
        (delegate* unmanaged<uint, int, uint, int, int, int, uint, uint, void*, void>)Find("glTexImage2D");

    public static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexSubImage2D =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find("glTexSubImage2D");

    private static nint Find(string operation) => NativeLibrary.GetExport(_library, operation);
}
