using System.IO.Hashing;

namespace Quillmere.Core;

/// <summary>The 32-bit xxHash. The names of stored files depend on it, so its values must never change.</summary>
public static class FastHash
{
    public static uint CalculateHash(byte[] buf, uint seed) => CalculateHash(buf.AsSpan(), seed);

    public static uint CalculateHash(ReadOnlySpan<byte> data, uint seed) => XxHash32.HashToUInt32(data, unchecked((int)seed));
}
