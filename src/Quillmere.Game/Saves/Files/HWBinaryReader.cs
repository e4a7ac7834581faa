using System.IO;
using System.Numerics;
using System.Text;

namespace Quillmere.Saves;

/// <summary>
/// Reads back what <see cref="HWBinaryWriter"/> wrote. Data that end too early are an <see cref="EndOfStreamException"/>.
/// </summary>
public sealed class HWBinaryReader : IDisposable
{
    /// <summary>No record will ever have changed this often: a higher format is noise.</summary>
    private const int HighestFormat = 255;

    /// <summary>Things hold things: an orb the loot of a chest, or a dragon what it carries. No game makes more than a few levels of this.</summary>
    private const int DeepestNesting = 32;

    private readonly BinaryReader _reader;
    private bool _hasMetLaterFormat;
    private int _depth;

    public HWBinaryReader(string path) => _reader = new BinaryReader(File.OpenRead(path));

    public HWBinaryReader(byte[] data) => _reader = new BinaryReader(new MemoryStream(data));

    public long BytesLeft => _reader.BaseStream.Length - _reader.BaseStream.Position;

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
    public List<T> ReadListOnly<T>() => ReadRecords(static r => r.Read<T>());

    /// <summary>The count, then so many records.</summary>
    public List<T> ReadRecords<T>(Func<HWBinaryReader, T> read)
    {
        var records = new List<T>();
        for (var left = ReadCount(); left > 0; left--)
            records.Add(read(this));
        return records;
    }

    public byte[] ReadBytes() => _reader.ReadBytes(ReadCount());

    /// <summary>How many of something follow, each of which takes at least one byte.</summary>
    /// <exception cref="InvalidDataException">So many can't follow.</exception>
    public int ReadCount()
    {
        var count = _reader.ReadInt32();
        return count >= 0 && count <= BytesLeft ? count : throw new InvalidDataException($"{BytesLeft} bytes can't hold {count} values.");
    }

    /// <summary>The format version with which a record begins.</summary>
    /// <param name="record">Names it in the failure.</param>
    /// <param name="current">What this version of the game writes.</param>
    /// <exception cref="InvalidDataException">There never was such a format: these are zeros or noise, not an empty record.</exception>
    public int ReadFormat(string record, int current)
    {
        var format = _reader.ReadInt32();
        if (format is < 1 or > HighestFormat)
            throw new InvalidDataException($"Unsupported save format ({format}) when loading: {record}");

        _hasMetLaterFormat |= format > current;
        return format;
    }

    /// <summary>Reads a record that may hold others of its kind. Made-up data could nest them until the program has no stack left.</summary>
    /// <exception cref="InvalidDataException">They lie too deep in each other.</exception>
    public T ReadNested<T>(Func<HWBinaryReader, T> read)
    {
        if (_depth == DeepestNesting)
            throw new InvalidDataException($"More than {DeepestNesting} records lie in each other.");

        _depth++;
        var record = read(this);
        _depth--;
        return record;
    }

    /// <exception cref="InvalidDataException">Bytes are left over, and no later version of the game has added them.</exception>
    public void ExpectEnd()
    {
        if (BytesLeft > 0 && !_hasMetLaterFormat)
            throw new InvalidDataException($"{BytesLeft} bytes are left after the end of the record.");
    }

    public void Dispose() => _reader.Dispose();

    private string ReadText()
    {
        var length = _reader.Read7BitEncodedInt();
        if (length < 0)
            throw new FormatException($"A text can't be {length} bytes long.");

        // What is there is used up, or the rest of a half text would be read as the next value.
        var text = _reader.ReadBytes((int)Math.Min(length, BytesLeft));
        return text.Length == length
            ? Encoding.UTF8.GetString(text)
            : throw new EndOfStreamException($"A text of {length} bytes goes beyond the end of the data.");
    }
}
