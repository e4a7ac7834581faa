/*
 * Holds a list of records in memory and reads or writes it whole through a file handler. The
 * methods that touch the list run under one lock, mostly by way of a few private helpers. A thread
 * that has the lock may enter it again, which the bulk changes need, as they call the single ones
 * while holding it. A save writes what is in memory, so refresh first if the stored records are to
 * be kept.
 */
using System.Linq;
using System.Threading;
using System.Threading.Tasks;

namespace Quillmere.Saves.Stores.Generic;

/// <summary>Records in memory, for any thread, and as one JSON array in a file. It is empty until it has been refreshed.</summary>
public sealed class LocalDB<T> : ILocalDB<T> where T : notnull
{
    private readonly List<T> _collection = [];
    private readonly Lock _lock = new();
    private readonly IFileHandler<List<T>> _file;

    public LocalDB(Action<FileOptionsBuilder<T>>? setupAction = null)
    {
        var builder = new FileOptionsBuilder<T>();
        setupAction?.Invoke(builder);
        // Comes after the setup action, so that the default handler gets the name and path set
        // there; a handler that the action chose stays.
        if (builder.Options.FileHandler is null)
            builder.UseDefaultFileHandler();
        _file = builder.Options.FileHandler!;
    }

    public string FilePath => _file.FilePath;

    public List<T> Collection => Locked(() => _collection);

    public void Insert(T newItem) => InsertMany([newItem]);

    public void InsertMany(IEnumerable<T> newItems)
    {
        lock (_lock)
            _collection.AddRange(newItems);
    }

    /// <summary>
    /// Matches by equality, whereas the hash code variants compare nothing but GetHashCode.
    /// </summary>
    public bool Delete(T item) => Locked(() => _collection.Remove(item));

    /// <summary>
    /// Counts the items that were found: with one a in the list, [a, a] gives 1.
    /// </summary>
    public int DeleteMany(IEnumerable<T> items) => ForEach(items, Delete);

    public bool DeleteWithHashCode(T item) => AtSameHashCode(item, _collection.RemoveAt);

    public int DeleteManyWithHashCode(IEnumerable<T> items) => ForEach(items, DeleteWithHashCode);

    public void DeleteAll() => Refill(null);

    public bool Update(T item) => AtSameHashCode(item, index => _collection[index] = item);

    public int UpdateMany(IEnumerable<T> items) => ForEach(items, Update);

    public List<T> Refresh() => Locked(() => Refill(_file.Load()));

    public bool Save() => Locked(() => _file.Save(_collection));

    /// <summary>
    /// The lock covers the refill but not the read, as it can't be held across an await; records
    /// inserted during the read are dropped.
    /// </summary>
    public async Task<List<T>> RefreshAsync() => Refill(await _file.LoadAsync());

    public Task<bool> SaveAsync() => Locked(() => _file.SaveAsync(_collection));

    public bool ExistFile() => _file.IsFileExists();

    public bool DeleteFile() => _file.DeleteFile();

    private TResult Locked<TResult>(Func<TResult> use)
    {
        lock (_lock)
            return use();
    }

    /// <summary>Goes over a copy: the items may be the list itself.</summary>
    private int ForEach(IEnumerable<T> items, Func<T, bool> change) => Locked(() => items.ToList().Count(change));

    private bool AtSameHashCode(T item, Action<int> change) => Locked(() =>
    {
        var index = _collection.FindIndex(record => record.GetHashCode() == item.GetHashCode());
        if (index >= 0)
            change(index);
        return index >= 0;
    });

    private List<T> Refill(List<T>? records) => Locked(() =>
    {
        _collection.Clear();
        // A load that gave none leaves the list empty, and DeleteAll uses the same path without
        // touching the file.
        _collection.AddRange(records ?? []);
        return _collection;
    });
}
