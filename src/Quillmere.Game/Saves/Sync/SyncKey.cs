using System.Globalization;
using Quillmere.Services;

namespace Quillmere.Saves;

/// <summary>The name of a value in a <see cref="HWSyncObject"/>. Numbers and enumeration values stand for their decimal text.</summary>
public readonly struct SyncKey(string text)
{
    public string Text { get; } = text;

    public static implicit operator SyncKey(string text) => new(text);

    public static implicit operator SyncKey(int number) => new(IntToString.Get(number));

    public static implicit operator SyncKey(Enum number) => Convert.ToInt32(number, CultureInfo.InvariantCulture);
}
