using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Runtime.InteropServices;
using System.Threading;
using Quillmere.Core;
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Art;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Saves;

namespace Quillmere.Desktop;

public static class Program
{
    /// <summary>The whole program; answers its exit code.</summary>
    /// <param name="words">The command line.</param>
    /// <param name="prepare">Gets the stage when the data folder and the preferences are there, and the game is about to start.</param>
    public static int Run(string[] words, Action<Stage>? prepare = null)
    {
        WindowsDesktop.FindConsole();
        try
        {
            UseOneCulture();
            var options = Options.Read(words);
            Launch.FirstLevel = options.Level;
            Edition.IsDevelopment = Edition.IsInEditor = options.Development;
            if (options.ShowHelp)
                Console.WriteLine(Options.Help);
            else if (GameContent.Open() is not { } content)
                return Fail("The folder \"content\" is missing beside the program.");
            else if (options.Check)
                return Check(content);
            else
                return options.Picture is null ? Play(content, options, prepare) : TakePicture(content, options, prepare);
            return 0;
        }
        catch (Exception exception)
            when (exception is FormatException or NotSupportedException or IOException or UnauthorizedAccessException)
        {
            return Fail(exception.Message);
        }
    }

    private static int Main(string[] words) => Run(words);

    /// <summary>
    /// Before anything is written or read: under a Persian culture 1.5 would become 1٫5, and nobody would know the Iranian time zone by its
    /// name.
    /// </summary>
    /// <exception cref="NotSupportedException">The system knows no cultures.</exception>
    private static void UseOneCulture()
    {
        try
        {
            CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo("en-US");
            CultureInfo.CurrentUICulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentCulture;
        }
        catch (CultureNotFoundException exception)
        {
            throw new NotSupportedException(
                "Quillmere needs the system's data on languages: install ICU, and don't set DOTNET_SYSTEM_GLOBALIZATION_INVARIANT.",
                exception);
        }
    }

    /// <exception cref="IOException">It can't be had; the message says why.</exception>
    private static IDisposable ClaimDataFolder(string? wanted)
    {
        if (wanted is not null)
            DataFolder.Path = wanted;
        IDisposable? claim;
        try
        {
            claim = DataFolder.Claim();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"Quillmere can't use its data folder. {exception.Message}", exception);
        }

        return claim ?? throw new IOException("Quillmere is already running.");
    }

    private static int TellAge()
    {
        using var process = Process.GetCurrentProcess();
        Console.WriteLine(
            string.Create(CultureInfo.InvariantCulture, $"{(Clock.Current.LocalNow - process.StartTime).TotalSeconds:0.000}"));
        return 0;
    }

    private static int Play(ContentFolder content, Options options, Action<Stage>? prepare)
    {
        using var claim = ClaimDataFolder(options.Data);
        Precompiler.RepeatLastStart(DataFolder.Path);
        Pictures.WarmUp(); // while the window opens
        using var log = new LogFile(DataFolder.Path);
        ErrorSink.Reported += WriteDown;
        Preferences.Current = HWSaveLoad.OpenPreferences();
        using var stage = new Stage(content);
        using var window = new GameWindow(stage, options.Width, options.Height, options.Fullscreen, isOnlyOne: !options.Development);
        using var isOver = new ManualResetEventSlim();
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        window.Waits += static () => (Device.Current.Notifications as NotificationSchedule)?.TellOfDue();
        LinuxDisplay.WhenLost(LeaveTheDisplay);
        WindowsDesktop.WhenSessionEnds(() => SaveForGood());
        prepare?.Invoke(stage);
        Launch.Begin(stage, options.Scene, options.Language);
        while (window.IsOpen && !window.HasShownScene)
            window.Frame();
        if (options.FirstPicture)
            return TellAge();

        Precompiler.Start(); // earlier, it would hold the first picture up
        if (options.FirstMap)
        {
            while (window.IsOpen && (!Game.InWorld || Game.Instance!.curtain!.SceneObject.Active || content.Pictures.IsPainting))
                window.Frame();
            return TellAge();
        }

        window.Run();
        var isSaved = IsSaved();
        isOver.Set();
        return !isSaved ? 1 : window.IsGone ? Fail("Quillmere's window was destroyed from outside. The game is saved.") : 0;

        // Ctrl+C, closing the terminal and the end of the desktop's session lose no progress.
        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stage.End();
            if (OperatingSystem.IsWindows())
                isOver.Wait(); // it ends the program as soon as this returns
        }

        void LeaveTheDisplay()
        {
            if (SaveForGood())
                Fail("Quillmere has lost its display. The game is saved.");
        }

        bool SaveForGood()
        {
            stage.Quit();
            return IsSaved();
        }
    }

    /// <summary>Says so if not.</summary>
    private static bool IsSaved()
    {
        if (!HWSaveLoad.SaveNow()) // with what has been said at the farewell
            Fail($"The game could not be saved in {DataFolder.Path}. Is the disk full?");
        else if (HWSaveLoad.HasLostFiles)
            Fail($"Save files have disappeared from {DataFolder.Path} while the game ran.");
        else
            return true;
        return false;
    }

    /// <summary>Players never see what the game reports of its content and saves; whoever looks into a fault does.</summary>
    private static void WriteDown(string text, Exception? exception) => Reports.Warning(exception is null ? text : $"{text} {exception}");

    /// <summary>Fails for every error on the way, although the picture is written.</summary>
    private static int TakePicture(ContentFolder content, Options options, Action<Stage>? prepare)
    {
        // A picture is taken of a fresh game and leaves the player's saves alone, unless another folder is asked for.
        var folder = options.Data is null ? Directory.CreateTempSubdirectory("quillmere-") : null;
        try
        {
            using var claim = ClaimDataFolder(options.Data ?? folder!.FullName);
            using var stage = new TestStage(content: content);
            stage.Expect(""); // they are written out, and counted below
            ErrorSink.Reported += WriteDown;
            Reports.Written += static (level, text, exception) => Console.Error.WriteLine($"{level}: {text} {exception}");
            stage.Screen.Resize(options.Width, options.Height);
            prepare?.Invoke(stage);
            if (options.Template is null)
                Launch.Begin(stage, options.Scene, options.Language);
            else
                Launch.Show(stage, options.Template, options.Language);
            stage.Run(options.Seconds);
            using var picture = Snapshot.Of(stage, options.Width, options.Height);
            picture.Save(options.Picture!);
            var hasFailed = stage.Errors.Count > 0 || Game.Instance is { Enabled: false };
            stage.Quit();
            return hasFailed ? Fail("The picture shows a game in which something went wrong.") : 0;
        }
        finally
        {
            folder?.Delete(recursive: true);
        }
    }

    private static int Check(ContentFolder content)
    {
        var faults = GameContent.Check(content);
        foreach (var fault in faults)
            Console.WriteLine(fault);
        Console.WriteLine(faults.Count == 0 ? "The content is in order." : $"{faults.Count} mistakes.");
        return faults.Count == 0 ? 0 : 1;
    }

    /// <summary>Tells the player what is wrong; answers the exit code.</summary>
    internal static int Fail(string message)
    {
        Console.Error.WriteLine(message);
        WindowsDesktop.Tell(message);
        return 1;
    }
}
