using System.Diagnostics;
using System.IO;
using System.Threading;

namespace Quillmere.Engine.Storage;

/// <summary>
/// Windows lets nobody change a file that another program has open, often nobody even read it, and virus scanners open each that was just
/// written. They soon let go, so it is tried again for up to a second. A frame that changes files waits for nobody, unless it has one of
/// these: all its changes share that second.
/// </summary>
public sealed class Patience : IDisposable
{
    private static readonly TimeSpan _longest = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan _pause = TimeSpan.FromMilliseconds(2);

    [ThreadStatic] private static Patience? _current;

    private readonly Patience? _outer = _current;
    private readonly Stopwatch _waited = _current?._waited ?? new Stopwatch();

    public Patience() => _current = this;

    public void Dispose() => _current = _outer;

    /// <param name="change">Can be made again after it has failed.</param>
    public static void Change(Action change)
    {
        var waited = _current?._waited ?? (Stage.Current is { IsMainThread: true } ? null : new Stopwatch());
        while (true)
        {
            try
            {
                change();
                return;
            }
            catch (Exception exception) when (waited?.Elapsed < _longest && IsHeld(exception))
            {
                waited.Start();
#pragma warning disable RS0030 // a frame gets here only where it has to wait
                Thread.Sleep(_pause);
#pragma warning restore RS0030
                waited.Stop();
            }
        }
    }

    /// <summary>For what nobody can go on without: a frame waits, too.</summary>
    public static T Read<T>(Func<T> read)
    {
        using var patience = new Patience();
        T content = default!;
        Change(() => content = read());
        return content;
    }

    private static bool IsHeld(Exception exception)
    {
        const uint SharingViolation = 0x80070020;
        const uint LockViolation = 0x80070021;
        const uint FolderNotEmpty = 0x80070091; // its last file goes when the other program closes it
        const uint AlreadyExists = 0x800700B7; // a deleted file, too, keeps its name until then
        const uint DeletePending = 0x8007012F;
        const uint FileMapped = 0x800704C8;
        const uint WouldBlock = 11; // on Linux, where only programs like this one keep each other out
        return exception switch
        {
            // So Windows calls a file that is open, or about to go, as well as one that may not be changed. Elsewhere it is only the latter.
            UnauthorizedAccessException => OperatingSystem.IsWindows(),
            IOException => (uint)exception.HResult
                is SharingViolation or LockViolation or FolderNotEmpty or AlreadyExists or DeletePending or FileMapped or WouldBlock,
            _ => false,
        };
    }
}
