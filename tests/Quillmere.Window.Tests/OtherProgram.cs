/*
 * Speaks to the X server through a connection separate from the game's, so the server treats it as
 * another client. Notify and TakeKeyboard return an action that undoes them; it uses the same
 * connection, so it has to be called before Dispose. SwapMouseButtons undoes itself when called
 * again. Requests without a reply are followed by XSync, so that a test can rely on their effect
 * as soon as the method returns.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using NUnit.Framework;

namespace Quillmere.Window.Tests;

/// <summary>What else runs on the player's desktop. Without a window manager its window lies above all others.</summary>
internal sealed partial class OtherProgram : IDisposable
{
    /// <summary>
    /// A null name makes Xlib take the display from the DISPLAY variable, the one the tests' window
    /// opens on.
    /// </summary>
    private readonly nint _display = XOpenDisplay(0);

    /// <summary>Shows a small window that takes clicks.</summary>
    /// <param name="centre">On the screen, from its upper left corner.</param>
    /// <returns>Closes it again.</returns>
    public Action Notify(Vector2 centre)
    {
        // Half of it is taken off both ways, since X places a window by its upper left corner: a
        // centre of (400, 300) gives a corner at (370, 270).
        const int Size = 60;
        const int ButtonPresses = 1 << 2;
        var window = XCreateSimpleWindow(_display, XDefaultRootWindow(_display),
            (int)centre.X - Size / 2, (int)centre.Y - Size / 2, Size, Size, 0, 0, 0);
        // Without this the server would hand a press here on to the parent, the root window. With
        // it the press belongs to this client.
        _ = XSelectInput(_display, window, ButtonPresses);
        _ = XMapRaised(_display, window);
        // Xlib buffers requests; this sends them and waits until the server has handled them, or a
        // click might come before the window is there.
        _ = XSync(_display, discard: 0);
        return () =>
        {
            _ = XDestroyWindow(_display, window);
            _ = XSync(_display, discard: 0);
        };
    }

    /// <summary>As a window manager does for as long as Alt and Tab change the window.</summary>
    /// <returns>Gives it back.</returns>
    public Action TakeKeyboard()
    {
        // The other mode would freeze mouse and keyboard events until this client released them
        // one by one.
        const int Asynchronously = 1;
        // Zero means the grab succeeded. The call waits for that reply, so from here on keys are
        // reported to this client and not to the game.
        Assert.That(XGrabKeyboard(_display, XDefaultRootWindow(_display), 0, Asynchronously, Asynchronously, time: 0), Is.Zero);
        return () =>
        {
            _ = XUngrabKeyboard(_display, time: 0);
            _ = XSync(_display, discard: 0);
        };
    }

    /// <summary>The first one means what the third did, as the left hand wants it. A second time undoes it.</summary>
    public void SwapMouseButtons()
    {
        // Button numbers are single bytes, so this holds the longest map.
        var buttons = new byte[byte.MaxValue];
        // The map 1, 2, 3 becomes 3, 2, 1. The count goes back unchanged because the server
        // refuses a map of another length.
        var count = XGetPointerMapping(_display, buttons, buttons.Length);
        (buttons[0], buttons[2]) = (buttons[2], buttons[0]);
        // The server answers with something other than zero, and changes nothing, while a button
        // concerned is pressed.
        Assert.That(XSetPointerMapping(_display, buttons, count), Is.Zero, "no button is down");
    }

    /// <summary>Milliseconds since the display has heard of somebody; it goes dark by this clock.</summary>
    public unsafe long ReadIdleTime()
    {
        // The extension has to be initialised before its other calls may be used.
        Assert.That(XSyncInitialize(_display, out _, out _), Is.Not.Zero);
        var counters = XSyncListSystemCounters(_display, out var count);
        for (var i = 0; i < count; i++)
        {
            if (Marshal.PtrToStringUTF8(counters[i].Name) != "IDLETIME")
                continue;

            Assert.That(XSyncQueryCounter(_display, counters[i].Id, out var value), Is.Not.Zero);
            XSyncFreeSystemCounterList(counters);
            // A 64-bit number comes in two halves: High 1 and Low 5 make 4294967301. Low is
            // unsigned, so its top bit adds and doesn't subtract.
            return ((long)value.High << 32) + value.Low;
        }

        throw new NotSupportedException("This display doesn't count its idle time.");
    }

    /// <summary>
    /// The server then destroys this client's windows and ends its grabs. A changed button map
    /// stays, as it belongs to the server.
    /// </summary>
    public void Dispose() => _ = XCloseDisplay(_display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XCreateSimpleWindow(
        nint display, nint parent, int x, int y, uint width, uint height, uint frameWidth, nuint frame, nuint background);

    [LibraryImport("libX11.so.6")]
    private static partial int XDestroyWindow(nint display, nint window);

    [LibraryImport("libX11.so.6")]
    private static partial int XSelectInput(nint display, nint window, nint events);

    [LibraryImport("libX11.so.6")]
    private static partial int XMapRaised(nint display, nint window);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);

    [LibraryImport("libX11.so.6")]
    private static partial int XGrabKeyboard(nint display, nint window, int alsoForOwner, int ofMouse, int ofKeyboard, nint time);

    [LibraryImport("libX11.so.6")]
    private static partial int XUngrabKeyboard(nint display, nint time);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetPointerMapping(nint display, byte[] buttons, int room);

    [LibraryImport("libX11.so.6")]
    private static partial int XSetPointerMapping(nint display, byte[] buttons, int count);

    [LibraryImport("libXext.so.6")]
    private static partial int XSyncInitialize(nint display, out int major, out int minor);

    [LibraryImport("libXext.so.6")]
    private static unsafe partial SystemCounter* XSyncListSystemCounters(nint display, out int count);

    [LibraryImport("libXext.so.6")]
    private static unsafe partial void XSyncFreeSystemCounterList(SystemCounter* counters);

    [LibraryImport("libXext.so.6")]
    private static partial int XSyncQueryCounter(nint display, nint counter, out CounterValue value);

    /// <summary>
    /// The order and widths are those of the C struct, high half first.
    /// </summary>
    private readonly record struct CounterValue(int High, uint Low);

    /// <summary>
    /// Walking the list by index relies on this matching the C struct: 8 + 8 + 8 = 24 bytes on a
    /// 64-bit system.
    /// </summary>
    private readonly record struct SystemCounter(nint Name, nint Id, CounterValue Step);
}
