using System.Threading.Tasks;

namespace Quillmere.Saves.Stores.Generic;

/// <summary>One value as JSON in one file. A file that is empty, missing or not understood loads as none.</summary>
public interface IFileHandler<T>
{
    string FileName { get; }

    string FilePath { get; }

    FileOptions Options { get; }

    T? Load();

    Task<T?> LoadAsync();

    bool Save(T content, bool writeLine = false);

    Task<bool> SaveAsync(T content, bool writeLine = false);

    bool IsFileExists();

    bool DeleteFile();
}
