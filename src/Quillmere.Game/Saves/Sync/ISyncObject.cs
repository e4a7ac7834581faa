namespace Quillmere.Saves;

/// <summary>A record that can also take the form of a tree of named values.</summary>
public interface ISyncObject
{
    HWSyncObject Export();

    void Import(HWSyncObject syncData);
}
