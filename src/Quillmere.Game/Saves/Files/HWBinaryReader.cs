using System.IO;
using System.Numerics;
using System.Text;

namespace Quillmere.Saves;

/// <summary>Reads back what <see cref="HWBinaryWriter"/> wrote. Data that end too early are an <see cref="EndOfStreamException"/>.</summary>
public sealed class HWBinaryReader : IDisposable
{
    private readonly BinaryReader _reader;

    public HWBinaryReader(string path) => _reader = new BinaryReader(File.OpenRead(path));

    public HWBinaryReader(byte[] data) => _reader = new BinaryReader(new MemoryStream(data));

    /// <summary>One value: int, long, ulong, float, string, bool or Vector3.</summary>
    public T Read<T>()
    {
        // The compiler drops all branches but one for each value type, and the boxing with them.
        if (typeof(T) == typeof(int))
            return (T)(object)_reader.ReadInt32();
        if (typeof(T) == typeof(long))
            return (T)(object)_reader.ReadInt64();
        if (typeof(T) == typeof(ulong))
            return (T)(object)_reader.ReadUInt64();
        if (typeof(T) == typeof(float))
            return (T)(object)_reader.ReadSingle();
        if (typeof(T) == typeof(string))
            return (T)(object)ReadText();
        if (typeof(T) == typeof(bool))
            return (T)(object)_reader.ReadBoolean();
        if (typeof(T) == typeof(Vector3))
            return (T)(object)new Vector3(_reader.ReadSingle(), _reader.ReadSingle(), _reader.ReadSingle());

        throw new NotImplementedException($"Cannot read type {typeof(T).Name}. It's not yet implemented.");
    }

    /// <summary>A number that says nothing, the count, then the values.</summary>
    public List<T> ReadList<T>()
    {
        _reader.ReadInt32();
        return ReadListOnly<T>();
    }

    /// <summary>The count, then the values. After a list of texts was written, this reads its leading zero as an empty list.</summary>
    public List<T> ReadListOnly<T>()
    {
        var values = new List<T>(); // without a capacity: in a damaged file the count may be anything
        for (var left = _reader.ReadInt32(); left > 0; left--)
            values.Add(Read<T>());
        return values;
    }

    public void Dispose() => _reader.Dispose();

    private string ReadText()
    {
        var length = _reader.Read7BitEncodedInt();
        if (length < 0)
            throw new FormatException($"A text can't be {length} bytes long.");
        if (length > _reader.BaseStream.Length - _reader.BaseStream.Position)
            throw new EndOfStreamException($"A text of {length} bytes goes beyond the end of the data.");

        return Encoding.UTF8.GetString(_reader.ReadBytes(length));
    }
}
