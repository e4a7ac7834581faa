using System.IO;
using System.Numerics;

namespace Quillmere.Saves;

/// <summary>Writes the values of a save record one after the other, little-endian and without gaps.</summary>
public sealed class HWBinaryWriter : IDisposable
{
    private readonly BinaryWriter _writer;

    /// <summary>Creates the file, or empties the one that is there.</summary>
    public HWBinaryWriter(string path)
        : this(new BinaryWriter(File.Create(path)))
    {
    }

    /// <param name="writer">Is closed together with this one.</param>
    public HWBinaryWriter(BinaryWriter writer) => _writer = writer;

    public void Write(int value) => _writer.Write(value);

    public void Write(long value) => _writer.Write(value);

    public void Write(ulong value) => _writer.Write(value);

    public void Write(float value) => _writer.Write(value);

    public void Write(bool value) => _writer.Write(value);

    /// <summary>The length in UTF-8 bytes, seven bits to a byte, then the bytes. No text at all is an error.</summary>
    public void Write(string value) => _writer.Write(value);

    public void Write(Vector3 value)
    {
        _writer.Write(value.X);
        _writer.Write(value.Y);
        _writer.Write(value.Z);
    }

    /// <summary>A zero, the count, then the texts: what <see cref="HWBinaryReader.ReadList{T}"/> reads.</summary>
    public void Write(List<string> values)
    {
        ArgumentNullException.ThrowIfNull(values);
        _writer.Write(0);
        _writer.Write(values.Count);
        foreach (var value in values)
            _writer.Write(value);
    }

    /// <summary>The count, then the bytes.</summary>
    public void WriteBytes(byte[] bytes)
    {
        _writer.Write(bytes.Length);
        _writer.Write(bytes);
    }

    /// <summary>The count, then each item; no list at all is the count 0.</summary>
    public void WriteCounted<T>(IReadOnlyCollection<T>? items, Action<T> write)
    {
        _writer.Write(items?.Count ?? 0);
        foreach (var item in items ?? [])
            write(item);
    }

    /// <param name="sequential">Makes no difference.</param>
    public void Save(bool sequential = false)
    {
        _ = sequential;
        _writer.Flush();
    }

    public void Dispose() => _writer.Dispose();
}
