/*
 * Writes an object and all that it reaches as a flat run of tagged records. WriteAll puts down the
 * header and the library, then takes object after object from a queue, and WriteObject picks the
 * layout of each. WriteValue writes primitives, texts and nulls in place; for other objects it
 * writes a reference and queues them when first met, so a shared object is written once and a
 * cycle comes to an end.
 */
using System.Collections;
using System.IO;
using System.Linq;

namespace Quillmere.Engine.Storage;

// From objects to bytes.
public static partial class ObjectGraph
{
    /// <summary>
    /// A type listed here is written as bare bytes without a tag, so it needs a case of its own in
    /// WriteValue; otherwise it would be queued and refused.
    /// </summary>
    private static readonly Dictionary<Type, byte> _primitives = new()
    {
        [typeof(bool)] = 1,
        [typeof(int)] = 8,
        [typeof(long)] = 9,
        [typeof(float)] = 11,
        [typeof(DateTime)] = 13,
    };

    /// <summary>
    /// These numbers go into the output as they are: a name may change, a number may not.
    /// </summary>
    private enum Tag : byte
    {
        Header = 0, SystemClass = 4, Class = 5, Text = 6, RecordArray = 7, Reference = 9, Null = 10, End = 11, Library = 12,
        PrimitiveArray = 15, TextArray = 17,
    }

    private enum MemberKind : byte { Primitive = 0, Text = 1, Object = 2, Class = 4 }

    /// <exception cref="NotSupportedException">A field is of a kind that this format doesn't take here.</exception>
    public static byte[] Write(object root)
    {
        using var bytes = new MemoryStream();
        // The writer is closed, and so flushed, before the bytes are taken; ToArray also works on
        // a closed MemoryStream.
        using (var output = new BinaryWriter(bytes))
            new Writer(output).WriteAll(root);
        return bytes.ToArray();
    }

    /// <summary>Objects stand one after the other and name each other by id.</summary>
    private sealed class Writer(BinaryWriter w)
    {
        private const int RootId = 1;
        private const int LibraryId = 2;

        /// <summary>
        /// Compared by reference, so that two objects that call themselves equal stay two.
        /// </summary>
        private readonly Dictionary<object, int> _ids = new(ReferenceEqualityComparer.Instance);
        private readonly Queue<object> _waiting = [];
        private int _lastId = LibraryId;

        public void WriteAll(object root)
        {
            Begin(Tag.Header, RootId);
            w.Write(-1); // no further headers
            w.Write(1L); // version 1.0
            Begin(Tag.Library, LibraryId);
            w.Write(root.GetType().Assembly.FullName!);
            // Must come before the first WriteObject, which looks up the id, and lets a field that
            // points back to the root find 1.
            _ids[root] = RootId;
            for (var next = root; next is not null; _waiting.TryDequeue(out next))
                WriteObject(next);
            w.Write((byte)Tag.End);
        }

        private void Begin(Tag tag, int id)
        {
            w.Write((byte)tag);
            w.Write(id);
        }

        private void WriteObject(object value)
        {
            var type = value.GetType();
            if (value is Array array)
            {
                WriteArray(array, type.GetElementType()!);
            }
            else if (ItemOf(type) is { } item)
            {
                var list = (IList)value;
                // Copied to the exact count, so the spare capacity of the list is not written. The
                // new array gets its id in WriteValue and follows later as an object of its own.
                var items = Array.CreateInstance(item, list.Count);
                list.CopyTo(items, 0);
                WriteClass(Tag.SystemClass, value,
                    [("_items", typeof(object), items), ("_size", typeof(int), list.Count), ("_version", typeof(int), 0)]);
            }
            else if (type.IsClass && type.Assembly != typeof(object).Assembly)
            {
                WriteClass(Tag.Class, value, [.. FieldsOf(type).Select(field => (field.Name, field.FieldType, field.GetValue(value)))]);
            }
            else
            {
                // Boxed values without a case in WriteValue, such as a double or an enumeration,
                // end here when their turn in the queue comes.
                throw new NotSupportedException($"A {type.Name} can't be part of an object graph.");
            }
        }

        private void WriteClass(Tag tag, object value, (string Name, Type Type, object? Value)[] members)
        {
            Begin(tag, _ids[value]);
            w.Write(value.GetType().FullName!);
            w.Write(members.Length);
            foreach (var member in members)
                w.Write(member.Name);
            // The declared type decides, not the value, so a null text is still of kind Text. For
            // a list the kinds are 2, 0, 0, then the codes 8, 8 for its two integers, and no
            // library.
            foreach (var (_, type, _) in members)
                w.Write((byte)(_primitives.ContainsKey(type) ? MemberKind.Primitive
                    : type == typeof(string) ? MemberKind.Text : MemberKind.Object));
            foreach (var member in members)
                if (_primitives.TryGetValue(member.Type, out var code))
                    w.Write(code);
            if (tag == Tag.Class)
                w.Write(LibraryId);
            foreach (var member in members)
                WriteValue(member.Value);
        }

        private void WriteArray(Array array, Type item)
        {
            var isPrimitive = _primitives.TryGetValue(item, out var code);
            if (isPrimitive || item == typeof(string))
            {
                Begin(isPrimitive ? Tag.PrimitiveArray : Tag.TextArray, _ids[array]);
                w.Write(array.Length);
                if (isPrimitive)
                    w.Write(code);
            }
            else
            {
                Begin(Tag.RecordArray, _ids[array]);
                w.Write((byte)0); // a plain array
                w.Write(1); // of one dimension
                w.Write(array.Length);
                w.Write((byte)MemberKind.Class);
                w.Write(item.FullName!);
                w.Write(LibraryId);
            }

            foreach (var entry in array)
                WriteValue(entry);
        }

        private void WriteValue(object? value)
        {
            switch (value)
            {
                case null: w.Write((byte)Tag.Null); break;
                case bool flag: w.Write(flag); break;
                case int number: w.Write(number); break;
                case long number: w.Write(number); break;
                case float number: w.Write(number); break;
                // The kind takes the top two bits, which ticks never reach: Utc, being 1, adds 1
                // << 62.
                case DateTime date: w.Write(date.Ticks | (long)date.Kind << 62); break;
                case string text:
                    // A text is written out again each time it occurs, under a new id.
                    Begin(Tag.Text, ++_lastId);
                    w.Write(text);
                    break;
                default:
                    // An object met before keeps its id, though the number is spent: if two fields
                    // share object 3, both refer to 3, and the next new id is 5. Gaps do no harm,
                    // as ids need only differ.
                    if (_ids.TryAdd(value, ++_lastId))
                        _waiting.Enqueue(value);
                    Begin(Tag.Reference, _ids[value]);
                    break;
            }
        }
    }
}
