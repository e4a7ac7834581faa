using System.Threading.Tasks;

namespace Quillmere.Saves.Stores.Generic;

/// <summary>
/// A list of records and its file. Changes reach the file only with a save. Each change is to the first record that matches.
/// </summary>
public interface ILocalDB<T>
{
    string FilePath { get; }

    /// <summary>The living list, which is never replaced.</summary>
    List<T> Collection { get; }

    void Insert(T newItem);

    void InsertMany(IEnumerable<T> newItems);

    bool Delete(T item);

    int DeleteMany(IEnumerable<T> items);

    bool DeleteWithHashCode(T item);

    int DeleteManyWithHashCode(IEnumerable<T> items);

    void DeleteAll();

    /// <summary>Replaces the record that has the same hash code; adds none.</summary>
    bool Update(T item);

    int UpdateMany(IEnumerable<T> items);

    /// <summary>Forgets the list and takes what the file holds.</summary>
    List<T> Refresh();

    bool Save();

    Task<List<T>> RefreshAsync();

    Task<bool> SaveAsync();

    bool ExistFile();

    /// <summary>The list stays.</summary>
    bool DeleteFile();
}
