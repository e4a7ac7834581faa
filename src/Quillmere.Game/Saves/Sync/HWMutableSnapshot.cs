using Quillmere.Engine;

namespace Quillmere.Saves;

/// <summary>The state of the game as one tree for each save file.</summary>
public sealed class HWMutableSnapshot
{
    private readonly Dictionary<string, HWSyncObject> _fileData = [];

    public IReadOnlyCollection<string> fileNames => _fileData.Keys;

    public bool HasFile(string filename) => _fileData.ContainsKey(filename);

    public bool IsEmpty() => _fileData.Count == 0;

    public void Clear() => _fileData.Clear();

    /// <summary>The stored tree itself; for an unknown file an empty one that is not stored.</summary>
    public HWSyncObject GetFile(string filename) => _fileData.GetValueOrDefault(filename) ?? new HWSyncObject();

    public bool ConsumeAction(HWSyncAction syncAction) => syncAction.Execute(_fileData);

    public void Print()
    {
        var all = new HWSyncObject();
        foreach (var (fileId, tree) in _fileData)
            all[fileId] = tree;
        Reports.Info(all.WriteToJson());
    }
}
