/*
 * Hashes a span in one pass: blocks of 16 bytes feed four lanes, the remaining words of 4 bytes
 * and then single bytes go into the joined hash, and three final steps mix its bits. The
 * arithmetic relies on uint wrapping at 32 bits.
 */
using System.Buffers.Binary;
using System.Numerics;

namespace Quillmere.Saves;

/// <summary>The 32-bit xxHash. The names of stored files depend on it, so its values must never change.</summary>
public static class FastHash
{
    public const uint PRIME32_1 = 2654435761;
    public const uint PRIME32_2 = 2246822519;
    public const uint PRIME32_3 = 3266489917;
    public const uint PRIME32_4 = 668265263;
    public const uint PRIME32_5 = 374761393;

    /// <summary>
    /// A null array becomes an empty span and hashes like no data.
    /// </summary>
    public static uint CalculateHash(byte[] buf, uint seed) => CalculateHash(buf.AsSpan(), seed);

    /// <summary>
    /// For example, 23 bytes take one round of the lanes, one word and three single bytes.
    /// </summary>
    public static uint CalculateHash(ReadOnlySpan<byte> data, uint seed)
    {
        var rest = data;
        uint hash;
        if (data.Length >= 16)
        {
            var a = seed + PRIME32_1 + PRIME32_2;
            var b = seed + PRIME32_2;
            var c = seed;
            var d = seed - PRIME32_1;
            for (; rest.Length >= 16; rest = rest[16..])
            {
                a = Mix(a, rest);
                b = Mix(b, rest[4..]);
                c = Mix(c, rest[8..]);
                d = Mix(d, rest[12..]);
            }

            hash = BitOperations.RotateLeft(a, 1) + BitOperations.RotateLeft(b, 7) + BitOperations.RotateLeft(c, 12) + BitOperations.RotateLeft(d, 18);
        }
        else
        {
            hash = seed + PRIME32_5;
        }

        // The whole length counts, not what the lanes left over.
        hash += (uint)data.Length;
        for (; rest.Length >= 4; rest = rest[4..])
            hash = BitOperations.RotateLeft(hash + Word(rest) * PRIME32_3, 17) * PRIME32_4;
        foreach (var single in rest)
            hash = BitOperations.RotateLeft(hash + single * PRIME32_5, 11) * PRIME32_1;

        hash = (hash ^ (hash >> 15)) * PRIME32_2;
        hash = (hash ^ (hash >> 13)) * PRIME32_3;
        return hash ^ (hash >> 16);
    }

    private static uint Mix(uint lane, ReadOnlySpan<byte> data) => BitOperations.RotateLeft(lane + Word(data) * PRIME32_2, 13) * PRIME32_1;

    /// <summary>
    /// The fixed byte order gives the same hash on every processor.
    /// </summary>
    private static uint Word(ReadOnlySpan<byte> data) => BinaryPrimitives.ReadUInt32LittleEndian(data);
}
