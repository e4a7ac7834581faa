namespace Quillmere.Features;

/// <summary>Keeps the player's record of one feature.</summary>
public interface IDataService<TRecord> where TRecord : class, new()
{
    /// <summary>A new record when none is stored, or when it can't be read. That one is stored by the first save.</summary>
    TRecord Load(string key);

    void Save(string key, TRecord record);
}
