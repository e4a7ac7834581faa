using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Quillmere.Engine;
using Quillmere.Engine.Storage;

namespace Quillmere.Saves;

/// <summary>One of the two texts of a cloud save, in packets.</summary>
/// <param name="type">What the server calls it.</param>
/// <param name="root">Below it each user has a folder with the packets that were sent last.</param>
internal sealed class PacketText(string type, string root)
{
    /// <summary>Stands for a packet that is lost; no real one is like it.</summary>
    private const string Unknown = ".";

    public string Type => type;

    public List<FilePackAttrib> New { get; private set; } = [];

    public List<FilePackAttrib> Sent { get; private set; } = [];

    public List<FilePackChangedAttrib> Changed { get; private set; } = [];

    public List<FilePackChangedAttrib> Received { get; } = [];

    public void Cut(string text, int size, string user) =>
        New = [.. text.Chunk(Math.Clamp(size, 1, Math.Max(1, text.Length))).Select(piece => new FilePackAttrib(user, new string(piece)))];

    public void LoadSent(string user)
    {
        var folder = FolderOf(user);
        var count = HWFileHandler.ExistsFolder(folder) ? HWFileHandler.GetAllFiles(folder).Length : 0;
        Sent = [.. Enumerable.Range(0, count).Select(index => ReadPacket(FileOf(folder, index)) ?? new FilePackAttrib(user, Unknown))];
    }

    public bool Compare()
    {
        Changed =
        [
            .. New.Index().Where(packet => packet.Item != Sent.ElementAtOrDefault(packet.Index))
                .Select(static packet => new FilePackChangedAttrib(Message: null, packet.Index, packet.Item.Data)),
        ];
        return Changed.Count > 0;
    }

    public void TakeReceived(string user) => New = Received.ConvertAll(packet => new FilePackAttrib(user, packet.Data));

    /// <summary>Packets that the disk refuses are only sent once more than they need be.</summary>
    public void KeepAsSent(string user)
    {
        Sent = [.. New];
        ForgetSent(user);
        try
        {
            var folder = Directory.CreateDirectory(FolderOf(user)).FullName;
            for (var i = 0; i < Sent.Count; i++)
                File.WriteAllText(FileOf(folder, i), Json.Write(Sent[i]));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Reports.Warning($"The sent packets could not be kept: {exception.Message}");
        }
    }

    public void ForgetSent(string user)
    {
        if (HWFileHandler.ExistsFolder(FolderOf(user)))
            HWFileHandler.DeleteFolder(FolderOf(user), recursive: true);
    }

    private static string FileOf(string folder, int index) => Path.Combine(folder, $"{index}.txt");

    private static FilePackAttrib? ReadPacket(string file)
    {
        try
        {
            return HWFileHandler.Exists(file) ? Json.Read<FilePackAttrib>(File.ReadAllText(file)) : null;
        }
        catch (JsonException)
        {
            HWFileHandler.Delete(file);
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null; // no frame waits for whoever has it open: it only goes once more
        }
    }

    /// <summary>The folder gets deleted, so a name such as "..", or "c" where the camps lie, must not be taken for one.</summary>
    private string FolderOf(string user) => Path.Combine(
        root,
        user.Length is > 1 and <= 64 && user.All(static c => char.IsLetterOrDigit(c) || c is '_' or '-')
            ? user
            : $"~{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(user)))}");
}
