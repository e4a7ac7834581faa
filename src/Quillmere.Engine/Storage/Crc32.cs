namespace Quillmere.Engine.Storage;

/// <summary>The usual checksum of 32 bits. It finds damage, not forgery.</summary>
public static class Crc32
{
    public static uint Of(ReadOnlySpan<byte> bytes) => System.IO.Hashing.Crc32.HashToUInt32(bytes);
}
