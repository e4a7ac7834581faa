/*
 * Stores values of several types under object keys in the preference store and remembers the kind
 * of each key. The typed setters and the indexer's setter all end in Write, which books the key,
 * stores the value, tells the Broadcaster's listeners and, if asked, saves to disk. _keys lists
 * the keys of each kind in a form that can be turned back into the original object, while
 * _kindOfKey tells the untyped getter how to read an entry. The constructor restores both from the
 * lists in the store, so Preferences.Current has to be usable before an adapter is made.
 */
using System.Globalization;
using System.Linq;
using Quillmere.Engine.Storage;
using Quillmere.Services.Events;

namespace Quillmere.Saves;

/// <summary>Keeps the values of the persistency service in the preference store, one entry a key, and beside them a list
/// of the keys of each kind: the store itself can't tell what it holds.</summary>
public sealed class PlayerPrefsAdapter : IDataStoreAdapter
{
    public const string KEY_FLOAT_KEYS = "database_float_Keys";
    public const string KEY_INT_KEYS = "database_int_Keys";
    public const string KEY_STRING_KEYS = "database_string_Keys";
    public const string KEY_BOOL_KEYS = "database_bool_Keys";
    public const string KEY_LONG_KEYS = "database_long_Keys";
    /// <summary>
    /// Joins the keys of a stored list, as in "a||b". ReadKeys splits at it, so a key must not
    /// contain it.
    /// </summary>
    public const string DELIMETER = "||";

    /// <summary>
    /// The order settles conflicts: ReadKeys uses TryAdd, so a key found in both the float and the
    /// string list gets the kind float, which is read first.
    /// </summary>
    private static readonly (Type Kind, string Entry)[] _listsInReadingOrder =
    [
        (typeof(float), KEY_FLOAT_KEYS),
        (typeof(int), KEY_INT_KEYS),
        (typeof(string), KEY_STRING_KEYS),
        (typeof(bool), KEY_BOOL_KEYS),
        (typeof(long), KEY_LONG_KEYS),
    ];

    private readonly bool _onlyUseStrings;
    private readonly string _prefix;
    /// <summary>
    /// Filed under the key's plain text without the prefix, whereas _keys holds the form made by
    /// ListedAs.
    /// </summary>
    private readonly Dictionary<string, Type> _kindOfKey = [];
    private OrderedDictionary<Type, List<string>> _keys = NewLists();

    /// <param name="onlyUseStrings">Every value becomes a text entry.</param>
    /// <param name="prefix">Stands before the name of every entry.</param>
    public PlayerPrefsAdapter(bool onlyUseStrings, string prefix)
    {
        (_onlyUseStrings, _prefix) = (onlyUseStrings, prefix);
        // Builds entry names from _prefix, so the fields must be set first.
        ReadKeys();
    }

    public EventBroadcaster<object> Broadcaster { get; } = new();

    private static Preferences Store => Preferences.Current;

    public object? this[object key, object? defaultValue]
    {
        get
        {
            if (!HasKey(key))
                return defaultValue;

            // A key that is in the store but on no list has no kind and falls through to the text
            // branch, as does one of kind long. What SetLong stores is text as well, and its tag
            // brings the number back.
            var kind = _kindOfKey.GetValueOrDefault(TaggedText.PlainOf(key));
            if (kind == typeof(int))
                return GetInt(key, defaultValue as int? ?? 0);
            if (kind == typeof(float))
                return GetFloat(key, defaultValue as float? ?? 0);
            if (kind == typeof(bool))
                return GetBool(key, defaultValue as bool? ?? false);

            var text = GetString(key, "")!;
            return TaggedText.IsTagged(text) ? TaggedText.Rebuild(text) : text;
        }
    }

    public object this[object key]
    {
        set
        {
            ArgumentNullException.ThrowIfNull(value);
            switch (value)
            {
                case int number: SetInt(key, number, flush: false); break;
                case float number: SetFloat(key, number, flush: false); break;
                case bool flag: SetBool(key, flag, flush: false); break;
                case string text: SetString(key, text, flush: false); break;
                // A long, for example, becomes tagged text here, from which the getter can rebuild
                // the object with its type.
                default: SetString(key, TaggedText.Of(value), flush: false); break;
            }
        }
    }

    public bool HasKey(object key) => Store.Has(EntryOf(key));

    public int GetInt(object key, int def)
    {
        if (!HasKey(key))
            return def;

        // In text mode the number was written with the invariant culture and must be parsed with
        // the same one.
        return _onlyUseStrings ? int.Parse(Store.GetText(EntryOf(key))!, CultureInfo.InvariantCulture) : Store.GetInt(EntryOf(key));
    }

    public float GetFloat(object key, float def)
    {
        if (!HasKey(key))
            return def;

        return _onlyUseStrings ? float.Parse(Store.GetText(EntryOf(key))!, CultureInfo.InvariantCulture) : Store.GetFloat(EntryOf(key));
    }

    /// <summary>
    /// A bool is held as 1 or 0 in both modes, which is why GetInt can read it.
    /// </summary>
    public bool GetBool(object key, bool def) => HasKey(key) ? GetInt(key, 0) == 1 : def;

    public string? GetString(object key, string? def) => HasKey(key) ? Store.GetText(EntryOf(key)) : def;

    /// <summary>
    /// Unboxes what the indexer returns, so the entry must come from a long, as SetLong writes it;
    /// a key stored with SetInt fails the cast.
    /// </summary>
    public long GetLong(object key, long def) => (long)this[key, def]!;

    public void SetInt(object key, int valueToSet, bool flush) =>
        Write(key, typeof(int), valueToSet, flush, static (entry, value) => Store.SetInt(entry, value));

    public void SetFloat(object key, float valueToSet, bool flush) =>
        Write(key, typeof(float), valueToSet, flush, static (entry, value) => Store.SetFloat(entry, value));

    public void SetBool(object key, bool valueToSet, bool flush) =>
        Write(key, typeof(bool), valueToSet, flush, static (entry, value) => Store.SetInt(entry, value ? 1 : 0));

    public void SetString(object key, string? valueToSet, bool flush) =>
        Write(key, typeof(string), valueToSet, flush, static (entry, value) => Store.SetText(entry, value));

    /// <summary>The store has no entries of 64 bits: the number becomes a text.</summary>
    public void SetLong(object key, long valueToSet, bool flush) => SetString(key, TaggedText.Of(valueToSet), flush);

    /// <summary>
    /// The stored lists still name the key until WriteKeys runs again. ReadKeys skips it meanwhile,
    /// because its entry is gone.
    /// </summary>
    public void Remove(object key)
    {
        var text = TaggedText.PlainOf(key);
        foreach (var keys in _keys.Values)
            keys.Remove(ListedAs(key));
        _kindOfKey.Remove(text);
        Store.Delete(_prefix + text);
    }

    /// <summary>Empties the whole preference store, not only what came from here.</summary>
    public void DeleteAll()
    {
        _keys = NewLists();
        _kindOfKey.Clear();
        Store.DeleteAll();
    }

    /// <summary>
    /// The kinds come in the order of NewLists, int first and bool last. A key that can't be
    /// rebuilt gives null, which OfType drops.
    /// </summary>
    public object[] GetKeys() =>
        [.. _keys.Values.SelectMany(keys => keys).Select(key => TaggedText.IsTagged(key) ? TaggedText.Rebuild(key) : key).OfType<object>()];

    public void PersistData()
    {
        WriteKeys();
        Store.Save();
    }

    private static OrderedDictionary<Type, List<string>> NewLists() => new()
    {
        [typeof(int)] = [],
        [typeof(long)] = [],
        [typeof(float)] = [],
        [typeof(string)] = [],
        [typeof(bool)] = [],
    };

    private static string ListedAs(object key) => key as string ?? TaggedText.Of(key);

    private string EntryOf(object key) => _prefix + TaggedText.PlainOf(key);

    private void Write<T>(object key, Type kind, T value, bool flush, Action<string, T> write)
    {
        var text = TaggedText.PlainOf(key);
        // In text mode every entry is a text, so the key is booked as a string whatever its type
        // was.
        Book(key, text, _onlyUseStrings ? typeof(string) : kind);
        // A bool must become "1" or "0", since GetBool reads through int.Parse, which throws on
        // "True".
        if (_onlyUseStrings)
            Store.SetText(_prefix + text,
                value switch { null => null, true => "1", false => "0", _ => Convert.ToString(value, CultureInfo.InvariantCulture) });
        else
            write(_prefix + text, value);

        // Comes after the store has the value, so a listener that reads the key gets the new one.
        // For SetLong the listener receives the tagged text, not the number.
        Broadcaster.FireListeners(key, value);
        if (flush)
            PersistData();
    }

    private void Book(object key, string text, Type kind)
    {
        if (_kindOfKey.GetValueOrDefault(text) == kind)
            return; // the usual case, without a search

        var listed = ListedAs(key);
        if (_keys[kind].Contains(listed))
            return;

        _keys[kind].Add(listed);
        _kindOfKey[text] = kind;
        WriteKeys(); // whoever saves the store next, the list goes to the disk together with the value
    }

    private void WriteKeys()
    {
        foreach (var (kind, entry) in _listsInReadingOrder)
            Store.SetText(_prefix + entry, _keys[kind].Count > 0 ? string.Join(DELIMETER, _keys[kind]) : null);
    }

    /// <summary>A key whose value has disappeared from the store is forgotten.</summary>
    private void ReadKeys()
    {
        foreach (var (kind, entry) in _listsInReadingOrder)
        {
            // Dropping empty pieces lets an empty list text yield no keys instead of one empty
            // key.
            foreach (var key in Store.GetText(_prefix + entry)!.Split(DELIMETER, StringSplitOptions.RemoveEmptyEntries))
            {
                // Entry names use the plain text, so a tagged key is rebuilt first; null marks one
                // that can't be, and it is skipped.
                var text = TaggedText.IsTagged(key) ? TaggedText.Rebuild(key) is { } rebuilt ? TaggedText.PlainOf(rebuilt) : null : key;
                if (text is null || !Store.Has(_prefix + text) || _keys[kind].Contains(key))
                    continue;

                _kindOfKey.TryAdd(text, kind);
                _keys[kind].Add(key);
            }
        }
    }
}
