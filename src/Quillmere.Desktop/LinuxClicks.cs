using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillmere.Desktop;

/// <summary>
/// Counts presses of the main mouse button as the display itself hears them. The window library compares states, so a
/// press and release between two looks, as touchpads send them, would be lost.
/// </summary>
internal sealed partial class LinuxClicks
{
    private const int GenericEvent = 35;
    private const int RawButtonPress = 15;
    private const int AllMasterDevices = 1;
    private const int MainButton = 1;

    private readonly nint _display;
    private readonly int _extension;

    private LinuxClicks(nint display, int extension) => (_display, _extension) = (display, extension);

    /// <summary>None on other systems and where the display has no such events.</summary>
    public static LinuxClicks? Listen()
    {
        if (!OperatingSystem.IsLinux())
            return null;

        try
        {
            var display = LinuxDisplay.Connect();
            if (display == 0 || !XQueryExtension(display, "XInputExtension", out var extension, out _, out _))
                return null;

            var (major, minor) = (2, 0);
            if (XIQueryVersion(display, ref major, ref minor) != 0)
                return null;

            Span<byte> wanted = [0, 0, 0, 0];
            wanted[RawButtonPress >> 3] |= 1 << (RawButtonPress & 7);
            var mask = new EventMask(AllMasterDevices, wanted.Length, ref MemoryMarshal.GetReference(wanted));
            _ = XISelectEvents(display, XDefaultRootWindow(display), ref mask, 1);
            _ = XFlush(display);
            return new LinuxClicks(display, extension);
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            return null;
        }
    }

    /// <summary>The presses since the last call, anywhere on the screen.</summary>
    public int Count()
    {
        var presses = 0;
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, out var heard);
            if (heard.Type != GenericEvent || heard.Extension != _extension || !XGetEventData(_display, ref heard))
                continue;

            const int PlaceOfButton = 56;
            if (heard.Kind == RawButtonPress && Marshal.ReadInt32(heard.Data, PlaceOfButton) == MainButton)
                presses++;
            XFreeEventData(_display, ref heard);
        }

        return presses;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, out Event heard);

    [LibraryImport("libX11.so.6")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool XGetEventData(nint display, ref Event heard);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, ref Event heard);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, ref EventMask mask, int count);

    [StructLayout(LayoutKind.Sequential)]
    private readonly unsafe struct EventMask(int device, int length, ref byte mask)
    {
        private readonly int _device = device;
        private readonly int _length = length;
        private readonly byte* _mask = (byte*)Unsafe.AsPointer(ref mask);
    }

    /// <summary>An event that carries data of an extension, in the room that any event may take.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public int Extension;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public nint Data;
    }
}
