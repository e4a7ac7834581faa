namespace Quillmere.Core;

public static class EnumExtensions
{
    public static T Cast<T>(this int value) where T : struct, Enum => (T)Enum.ToObject(typeof(T), value);
}
