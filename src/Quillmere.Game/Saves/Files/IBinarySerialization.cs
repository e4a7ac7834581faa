namespace Quillmere.Saves;

/// <summary>A record that is stored as a save file of its own. Its format version comes first.</summary>
public interface IBinarySerialization
{
    void Write(HWBinaryWriter w);

    void Read(HWBinaryReader r);
}
