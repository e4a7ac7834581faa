using System.IO;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;
using Quillmere.Engine;
using Quillmere.Engine.Sounds;
using Raylib_cs;

namespace Quillmere.Desktop;

/// <summary>Pulls the mixer's samples onto the sound device; without a device the game is silent and nothing else changes.</summary>
internal sealed unsafe partial class Speakers : IDisposable
{
    private const int Rate = 44_100;

    private static Mixer? _mixer; // the device's callback can't carry an object
    private readonly AudioStream _stream;
    private readonly bool _works;

    public Speakers(Mixer mixer)
    {
        if (OperatingSystem.IsLinux())
            _ = setenv("PULSE_LATENCY_MSEC", "60", overwrite: 0); // left alone it stores so little that a busy machine leaves holes
        if (MayHaveDevice())
            Raylib.InitAudioDevice();
        _works = Raylib.IsAudioDeviceReady();
        if (!_works)
        {
            Reports.Info("No sound device: the game goes on silently.");
            return;
        }

        _mixer = mixer;
        _stream = Raylib.LoadAudioStream(Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
    }

    public void Dispose()
    {
        if (!_works)
            return;

        // Where the sound server has ended before, the library waits for its answer for ever.
        var closing = new Thread(Close) { IsBackground = true, Name = "closing the speakers" };
        closing.Start();
        closing.Join(TimeSpan.FromSeconds(1));
        _mixer = null;
    }

    /// <summary>Linux's sound library fills the console with complaints when there is nothing to open.</summary>
    private static bool MayHaveDevice() => !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd")
        || Directory.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse"));

    private void Close()
    {
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        var samples = new Span<float>(buffer, (int)frames * 2);
        if (_mixer is { } mixer)
            mixer.Read(samples, Rate);
        else
            samples.Clear();
    }

    /// <summary>What .NET sets in the environment, native libraries don't see.</summary>
    [LibraryImport("libc.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int overwrite);
}
