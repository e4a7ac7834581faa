using System.Threading.Tasks;

namespace Quillmere.Saves.Stores;

/// <summary>The whole text of one file. A file that is empty, missing or unreadable loads as none.</summary>
public interface IFileHandler
{
    string FileName { get; }

    string FilePath { get; }

    string? Load();

    byte[]? LoadBinary();

    Task<string?> LoadAsync();

    Task<byte[]?> LoadBinaryAsync();

    bool Save(string content);

    bool Save(byte[] data);

    Task<bool> SaveAsync(string content);

    Task<bool> SaveAsynce(byte[] data);

    bool IsFileExists();

    bool DeleteFile();
}
