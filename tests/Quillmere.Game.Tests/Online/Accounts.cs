using System.Linq;
using Quillmere.Engine.Storage;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Online;
using Quillmere.Saves;
using Quillmere.StandIns;

namespace Quillmere.Tests.Online;

/// <summary>What a player does in the dialogs of the account.</summary>
public static class Accounts
{
    public const string Password = "Open Sesame";

    public static void Write(this ScreenStage stage, params (string Line, string Text)[] lines)
    {
        foreach (var (line, text) in lines)
            stage.Widget(line).Get<TextField>()!.Text = text;
    }

    /// <summary>Ends with the first upload, and the dialog of the cloud save still open.</summary>
    public static void Register(this OnlineStage stage, string name = "Ada")
    {
        stage.Tap("CloudButton");
        stage.Tap("NewAccount");
        stage.Write(("Register/Name", name), ("Password", Password), ("Again", Password), ("Email", "ada@example.org"));
        stage.Tap("Create");
        stage.AwaitAnswers();
        stage.AwaitUpload();
    }

    public static void LogIn(this OnlineStage stage, string name = "Ada", string password = Password)
    {
        if (!stage.Shows("Login"))
            stage.Tap("CloudButton");
        stage.Write(("Login/Name", name), ("Password", password));
        stage.Tap("Login/Enter");
        stage.AwaitAnswers();
        stage.Settle();
    }

    public static void AwaitUpload(this OnlineStage stage)
    {
        stage.Await(static () => !LoginManager.IsBusySetPacks);
        stage.Step();
    }

    public static void AwaitDownload(this OnlineStage stage)
    {
        stage.Await(static () => !LoginManager.IsBusyGetPacks && !Game.IsChangingScenes);
        stage.AwaitAnswers();
    }

    /// <summary>Of the two games that the dialog shows, the one in the cloud.</summary>
    public static void FetchCloudSave(this OnlineStage stage)
    {
        stage.Tap("Fetch");
        stage.Tap("Confirm");
        stage.AwaitDownload();
    }

    /// <summary>Of the two games, the one on this device, which goes into the cloud.</summary>
    public static void UploadThisGame(this OnlineStage stage)
    {
        foreach (var button in (string[])["Keep", "Upload", "Confirm"])
            stage.Tap(button);
        stage.AwaitUpload();
        stage.Tap("Dialogs/Okay");
    }

    /// <summary>All save files, to be compared.</summary>
    public static string[] Files() => ToCompare(HWSaveLoad.localManager!.LoadAllBinaryData());

    /// <summary>The same of the cloud save.</summary>
    public static string[] FilesOf(Account account) => ToCompare(Unpack(account.CampPackets).Concat(Unpack(account.GamePackets)));

    public static Dictionary<string, byte[]> Unpack(List<string> packets) =>
        Json.Read<Dictionary<string, byte[]>>(GzipClass.UnZip(string.Concat(packets)))!;

    private static string[] ToCompare(IEnumerable<KeyValuePair<string, byte[]>> files) =>
        [.. files.Select(static file => $"{file.Key} {Convert.ToBase64String(file.Value)}").Order()];
}
