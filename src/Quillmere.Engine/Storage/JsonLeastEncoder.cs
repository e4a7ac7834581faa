using System.Buffers;
using System.Linq;
using System.Text.Encodings.Web;

namespace Quillmere.Engine.Storage;

/// <summary>Escapes only quotes, backslashes and control characters: texts are compared and sized as others write them.</summary>
internal sealed class JsonLeastEncoder : JavaScriptEncoder
{
    /// <summary>What needs an escape, and halves of a character, which need one only without the other half.</summary>
    private static readonly SearchValues<char> _suspects =
        SearchValues.Create(
            [.. Enumerable.Range(0, 0x20).Append('"').Append('\\').Concat(Enumerable.Range(0xD800, 0x800)).Select(c => (char)c)]);

    public static JsonLeastEncoder Shared { get; } = new();

    public override int MaxOutputCharactersPerInputCharacter => 6;

    public override bool WillEncode(int unicodeScalar) => unicodeScalar is < 0x20 or '"' or '\\';

    public override unsafe int FindFirstCharacterToEncode(char* text, int textLength)
    {
        var all = new ReadOnlySpan<char>(text, textLength);
        for (var i = 0; i < textLength; i++)
        {
            var next = all[i..].IndexOfAny(_suspects);
            if (next < 0)
                return -1;

            i += next;
            if (!char.IsHighSurrogate(all[i]) || i + 1 >= textLength || !char.IsLowSurrogate(all[i + 1]))
                return i;
            i++;
        }

        return -1;
    }

    public override unsafe bool TryEncodeUnicodeScalar(int unicodeScalar, char* buffer, int bufferLength,
        out int numberOfCharactersWritten) =>
        UnsafeRelaxedJsonEscaping.TryEncodeUnicodeScalar(unicodeScalar, buffer, bufferLength, out numberOfCharactersWritten);
}
