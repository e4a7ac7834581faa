using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Runtime.InteropServices;
using Quillmere.Engine;
using Quillmere.Engine.Art;
using Quillmere.Engine.Content;
using Quillmere.Engine.Drawing;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Testing;
using Quillmere.Flow;
using Quillmere.Interface;
using Quillmere.Saves;

namespace Quillmere.Desktop;

internal static class Program
{
    private static int Main(string[] words)
    {
        // Before anything is written or read: under a Persian culture 1.5 would become 1٫5, and nobody would know the Iranian time zone by its name.
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo("en-US");
        CultureInfo.CurrentUICulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentCulture;
        try
        {
            var options = Options.Read(words);
            Launch.FirstLevel = options.Level;
            if (options.ShowHelp)
                Console.WriteLine(Options.Help);
            else if (options.Pending)
                ListPending();
            else if (GameContent.Open() is not { } content)
                return Fail("The folder \"content\" is missing beside the program.");
            else if (options.Check)
                return Check(content);
            else if (options.Picture is not null)
                TakePicture(content, options);
            else
                return Play(content, options);
            return 0;
        }
        catch (Exception exception) when (exception is FormatException or NotSupportedException)
        {
            return Fail(exception.Message);
        }
    }

    private static int Play(ContentFolder content, Options options)
    {
        Pictures.WarmUp(); // while the window opens
        if (options.Data is not null)
            DataFolder.Path = options.Data;
        using var claim = DataFolder.Claim();
        if (claim is null)
            return Fail("Quillmere is already running.");

        using var log = new LogFile(DataFolder.Path);
        GuiManager.Reported += WriteDown;
        Preferences.Current = new Preferences(DataFolder.Path);
        using var stage = new Stage(content);
        using var window = new GameWindow(stage, options.Width, options.Height, options.Fullscreen);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        Launch.Begin(stage, options.Scene, options.Language);
        while (window.IsOpen && !window.HasShownScene)
            window.Frame();
        if (options.FirstPicture)
        {
            using var process = Process.GetCurrentProcess();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{(Clock.Current.LocalNow - process.StartTime).TotalSeconds:0.000}"));
            return 0;
        }

        Precompiler.Start(); // earlier, it would hold the first picture up
        window.Run();
        Preferences.Current.Save();
        return HWSaveLoad.HasUnsavedProgress ? Fail($"The game could not be saved in {DataFolder.Path}. Is the disk full?") : 0;

        // Ctrl+C in the terminal and the end of the desktop's session lose no progress.
        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stage.End();
        }
    }

    /// <summary>Players never see what the game reports of its content and saves; whoever looks into a fault does.</summary>
    private static void WriteDown(string text, Exception? exception) => Reports.Warning(exception is null ? text : $"{text} {exception}");

    private static void TakePicture(ContentFolder content, Options options)
    {
        // A picture is taken of a fresh game and leaves the player's saves alone, unless another folder is asked for.
        var folder = options.Data is null ? Directory.CreateTempSubdirectory("quillmere-") : null;
        DataFolder.Path = options.Data ?? folder!.FullName;
        using var stage = new TestStage(content: content);
        GuiManager.Reported += WriteDown;
        Reports.Written += static (level, text, exception) => Console.Error.WriteLine($"{level}: {text} {exception}");
        stage.Screen.Resize(options.Width, options.Height);
        if (options.Template is null)
            Launch.Begin(stage, options.Scene, options.Language);
        else
            Launch.Show(stage, options.Template, options.Language);
        stage.Run(options.Seconds);
        using var picture = Snapshot.Of(stage, options.Width, options.Height);
        picture.Save(options.Picture!);
        stage.Quit();
        folder?.Delete(recursive: true);
    }

    private static int Check(ContentFolder content)
    {
        var faults = GameContent.Check(content);
        foreach (var fault in faults)
            Console.WriteLine(fault);
        Console.WriteLine(faults.Count == 0 ? "The content is in order." : $"{faults.Count} mistakes.");
        return faults.Count == 0 ? 0 : 1;
    }

    private static void ListPending()
    {
        var pending = PendingMembers.Find();
        foreach (var member in pending)
            Console.WriteLine(member);
        Console.WriteLine($"{pending.Count} members are pending.");
    }

    private static int Fail(string message)
    {
        Console.Error.WriteLine(message);
        return 1;
    }
}
