/*
 * Decodes NRBF bytes into records and rebuilds them as typed objects. Read hands the root record
 * to Build, which calls itself for fields and list items, led by the types the wanted class
 * declares; ItemsOf unpacks the array behind a list. A dictionary from record id to object, new
 * for each Read, goes down the whole recursion, so that one record stays one object however often
 * it is referred to.
 */
using System.Collections;
using System.Formats.Nrbf;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;

namespace Quillmere.Engine.Storage;

/// <summary>
/// Records in the binary format MS-NRBF: their fields may be numbers, dates, texts, other records and lists of those.
/// Reading makes only the classes that the wanted one declares, whatever the bytes name.
/// </summary>
public static partial class ObjectGraph
{
    private const int MostItems = 100_000;
    /// <summary>
    /// The root is at 0, so a record 32 steps down is still built and one at 33 is refused; this
    /// bounds the recursion.
    /// </summary>
    private const int Deepest = 32;

    /// <exception cref="InvalidCastException">The bytes hold something else.</exception>
    /// <exception cref="SerializationException">They are damaged.</exception>
    public static T Read<T>(byte[] bytes) where T : class
    {
        try
        {
            var root = NrbfDecoder.Decode(new MemoryStream(bytes));
            return (T)Build(root, typeof(T), [], depth: 0)!;
        }
        catch (Exception exception) when (exception is IOException or InvalidOperationException or NotSupportedException
            or ArgumentException or KeyNotFoundException)
        {
            // InvalidCastException and SerializationException from below derive from none of those
            // listed, so they leave unwrapped.
            throw new SerializationException("The object graph is damaged.", exception);
        }
    }

    /// <summary>
    /// Private fields that a base class declares are not among these.
    /// </summary>
    private static FieldInfo[] FieldsOf(Type type) => type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);

    private static Type? ItemOf(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GenericTypeArguments[0] : null;

    private static object? Build(object? stored, Type type, Dictionary<SerializationRecordId, object> built, int depth)
    {
        if (stored is PrimitiveTypeRecord primitive)
            stored = primitive.Value;
        // Types must match exactly: an int stored for a long field is not converted but ends in
        // the exception below, as does null for a value type.
        if (stored is null ? !type.IsValueType : stored.GetType() == type)
            return stored;

        // Classes are known by their own name: namespace and assembly differ from version to version.
        if (stored is not ClassRecord record || depth > Deepest || record.TypeName.Name.Split('[')[0].Split('+')[^1] != type.Name)
            throw new InvalidCastException($"The object graph holds no {type.Name} where one is expected.");
        if (built.TryGetValue(record.Id, out var known))
            return known.GetType() == type ? known : throw new InvalidCastException($"One object is a {type.Name} and something else.");

        if (ItemOf(type) is { } item)
        {
            // Entered before its items are built, so that an item referring back to the list finds
            // it.
            var list = (IList)(built[record.Id] = Activator.CreateInstance(type)!);
            foreach (var entry in ItemsOf(record))
                list.Add(Build(entry, item, built, depth + 1));
            return list;
        }

        // No constructor or initializer runs: a field that the record lacks stays zero or null.
        var made = built[record.Id] = RuntimeHelpers.GetUninitializedObject(type);
        // A field Level also takes what an automatic property Level had stored.
        foreach (var field in FieldsOf(type))
            if (Array.Find([field.Name, $"<{field.Name}>k__BackingField"], record.HasMember) is { } name)
                field.SetValue(made, Build(record.GetRawValue(name), field.FieldType, built, depth + 1));
        return made;
    }

    private static IEnumerable<object?> ItemsOf(ClassRecord list)
    {
        // A few bytes can claim an array of any length.
        if (list.GetArrayRecord("_items") is not { Rank: 1, Lengths: [<= MostItems] } items)
            throw new SerializationException("A list of the object graph is missing or too long.");

        // An item type of another primitive kind needs its own case here.
        Array all = items switch
        {
            SZArrayRecord<SerializationRecord> records => records.GetArray(),
            SZArrayRecord<string> texts => texts.GetArray(),
            SZArrayRecord<int> numbers => numbers.GetArray(),
            SZArrayRecord<long> numbers => numbers.GetArray(),
            SZArrayRecord<float> numbers => numbers.GetArray(),
            SZArrayRecord<bool> flags => flags.GetArray(),
            SZArrayRecord<DateTime> dates => dates.GetArray(),
            _ => throw new InvalidCastException($"The object graph holds a list of {items.TypeName.Name}."),
        };
        // The array may be longer than the list: with a size of 3 in an array of 4, the last slot
        // is left out.
        return all.Cast<object?>().Take(list.GetInt32("_size"));
    }
}
