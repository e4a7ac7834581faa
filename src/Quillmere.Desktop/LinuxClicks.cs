using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillmere.Desktop;

/// <summary>
/// Hears the main mouse button as the display itself does. The window library compares states: a press and release between two
/// looks, as touchpads send them, would be lost, and after a slow frame a press would be where the mouse has gone since.
/// </summary>
internal sealed partial class LinuxClicks
{
    private const int GenericEvent = 35;
    private const int RawButtonPress = 15;
    private const int RawButtonRelease = 16;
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
            foreach (var kind in (ReadOnlySpan<int>)[RawButtonPress, RawButtonRelease])
                wanted[kind >> 3] |= (byte)(1 << (kind & 7));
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

    /// <summary>Adds what the button did since the last call, anywhere on the screen.</summary>
    public void Collect(List<Click> into)
    {
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, out var heard);
            if (heard.Type != GenericEvent || heard.Extension != _extension || !XGetEventData(_display, ref heard))
                continue;

            const int PlaceOfTime = 40;
            const int PlaceOfButton = 56;
            if (heard.Kind is RawButtonPress or RawButtonRelease && IsMain(Marshal.ReadInt32(heard.Data, PlaceOfButton)))
                into.Add(new Click(heard.Kind == RawButtonPress, FindPlace(Marshal.ReadIntPtr(heard.Data, PlaceOfTime))));
            XFreeEventData(_display, ref heard);
        }
    }

    /// <summary>Where the mouse is on the screen now.</summary>
    public Vector2? FindMouse() =>
        XQueryPointer(_display, XDefaultRootWindow(_display), out _, out _, out var x, out var y, out _, out _, out _)
            ? new Vector2(x, y)
            : null;

    public bool IsButtonDown()
    {
        const uint MainButtonDown = 1 << 8;
        return XQueryPointer(_display, XDefaultRootWindow(_display), out _, out _, out _, out _, out _, out _, out var buttons)
            && (buttons & MainButtonDown) != 0;
    }

    /// <summary>Whether no key is held that changes what others mean. Which bit is whose depends on the keyboard.</summary>
    public bool AreModifiersUp()
    {
        const uint AllButLocks = 0b1110_1101;
        return XQueryPointer(_display, XDefaultRootWindow(_display), out _, out _, out _, out _, out _, out _, out var held)
            && (held & AllButLocks) == 0;
    }

    /// <summary>An event numbers the buttons as they lie on the mouse. For the left hand they may mean something else.</summary>
    private bool IsMain(int button)
    {
        Span<byte> meanings = stackalloc byte[byte.MaxValue];
        var count = XGetPointerMapping(_display, ref MemoryMarshal.GetReference(meanings), meanings.Length);
        return button <= count && meanings[button - 1] == MainButton;
    }

    /// <summary>
    /// The display notes each place that the mouse leaves, with the time, and an empty place for each button. None if the mouse has not
    /// moved since.
    /// </summary>
    private unsafe Vector2? FindPlace(nint time)
    {
        var notes = XGetMotionEvents(_display, XDefaultRootWindow(_display), time + 1, stop: 0, out var count);
        Vector2? place = null;
        for (var i = 0; i < count && place is null; i++)
            if ((notes[i].X, notes[i].Y) != (0, 0))
                place = new Vector2(notes[i].X, notes[i].Y);
        if (notes is not null)
            _ = XFree(notes);
        return place;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool XQueryPointer(nint display, nint window, out nint root, out nint child,
        out int xOnScreen, out int yOnScreen, out int x, out int y, out uint buttons);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetPointerMapping(nint display, ref byte meanings, int room);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static unsafe partial int XFree(void* data);

    [LibraryImport("libX11.so.6")]
    private static unsafe partial PlaceInTime* XGetMotionEvents(nint display, nint window, nint start, nint stop, out int count);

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

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct PlaceInTime
    {
        public readonly nint Time;
        public readonly short X;
        public readonly short Y;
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

    /// <param name="IsPress">Otherwise the button was let go.</param>
    /// <param name="Place">On the screen, from its upper left; none where the mouse still is.</param>
    public readonly record struct Click(bool IsPress, Vector2? Place);
}
