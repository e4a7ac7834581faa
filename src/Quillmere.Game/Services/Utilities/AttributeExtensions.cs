using System.Linq;

namespace Quillmere.Services.Utilities;

public static class AttributeExtensions
{
    /// <summary>
    /// What the selector reads from the type's first attribute of that kind, inherited ones included; the default without one.
    /// </summary>
    public static TValue? GetAttributeValue<TAttribute, TValue>(this Type type, Func<TAttribute, TValue> selector)
        where TAttribute : Attribute =>
        type.GetCustomAttributes(typeof(TAttribute), inherit: true).FirstOrDefault() is TAttribute attribute
            ? selector(attribute) : default;
}
