using System.Globalization;
using System.IO;
using System.Runtime.Serialization;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.DevTools;

/// <summary>One start of a level. The fields are those of the file.</summary>
public sealed class AttribiutPlayer
{
    /// <summary>Its place on the world map.</summary>
    public int Level;

    public string? UserName;
    public DateTime Date;

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture, $"{Level} , {(string.IsNullOrEmpty(UserName) ? "NotUser" : UserName)} , {Date:M/d/yyyy h:mm:ss tt} ");
}

public sealed class AttribiutsPlayer
{
    /// <summary>The oldest first.</summary>
    public List<AttribiutPlayer> ListPlayerModel = [];
}

/// <summary>
/// Notes in a file, for developers, how far the player had come at each start of the game and which level was played first.
/// </summary>
public sealed class LogFoStateLevel : Component
{
    private const int MostKept = 100;

    private static LogFoStateLevel? _instance;

    private AttribiutsPlayer _attribiutPlayer = new();
    private bool _issave;

    public static LogFoStateLevel? instance => _instance.OrNone();

    internal static string FilePath => Path.Combine(DataFolder.Path, "FilePlayer", "Player.txt");

    protected override void OnCreate()
    {
        _instance = this;
        SceneObject.SurvivesScenes = true;
        FDebug.LogColor($"Saving Path=>{DataFolder.Path}", new Colour(0, 1, 1, 1));
        if (Preferences.Current.GetInt(ServerCvlManager.FurthestLevelKey, -1) is >= 0 and var furthest)
            Append(furthest);
    }

    /// <summary>Only the first call of a run counts.</summary>
    public void StartScript(int indexlevel)
    {
        if (_issave)
            return;

        _issave = true;
        Append(indexlevel);
    }

    public void printList() => _attribiutPlayer.ListPlayerModel.ForEach(static entry => Reports.Info($"{entry}"));

    internal static void Reset() => _instance = null;

    /// <summary>A damaged file is begun anew.</summary>
    private static List<AttribiutPlayer> Load()
    {
        try
        {
            var bytes = HWFileHandler.Exists(FilePath) ? HWFileHandler.Read(FilePath) : null;
            return LoginManager.Deserialize<AttribiutsPlayer>(bytes)?.ListPlayerModel ?? [];
        }
        catch (Exception exception) when (exception is SerializationException or InvalidCastException)
        {
            return [];
        }
    }

    private void Append(int level)
    {
        var entries = Load();
        entries.RemoveRange(0, Math.Max(0, entries.Count - MostKept));
        entries.Add(new AttribiutPlayer { Level = level, UserName = LoginManager.UserName, Date = Stage.Clock.LocalNow });
        _attribiutPlayer = new AttribiutsPlayer { ListPlayerModel = entries };
        HWFileHandler.CreateFolder(Path.GetDirectoryName(FilePath)!);
        HWFileHandler.Replace(FilePath, LoginManager.SerializeToByteArray(_attribiutPlayer));
    }
}
