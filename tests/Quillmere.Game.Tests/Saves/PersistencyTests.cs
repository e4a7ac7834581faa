/*
 * Checks how PersistencyService and PlayerPrefsAdapter keep typed values in the store
 * Preferences.Current and find them again. Started builds a service over a new adapter and starts
 * it; a second call within a test plays the next program start, because both services work on the
 * same store. The tests look through the service and also straight into the store, where lists of
 * keys such as database_int_Keys tell the next start what to load.
 */
using NUnit.Framework;
using Quillmere.Engine.Storage;
using Quillmere.Saves;
using Quillmere.Services;
using Quillmere.Services.Events;

namespace Quillmere.Tests.Saves;

public class PersistencyTests
{
    /// <summary>
    /// Greater than int.MaxValue (2,147,483,647), so a value cut to 32 bits on its way would not
    /// compare equal.
    /// </summary>
    private const long Big = 5_000_000_000;
    /// <summary>
    /// A long is kept as text with its type and library behind it, parted by #T#, so that it can be
    /// turned back into a long.
    /// </summary>
    private const string BigText = "5000000000#T#System.Int64#T#System.Private.CoreLib";

    private GameStage _stage = null!;

    [SetUp]
    public void Begin() => _stage = new GameStage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void ValuesAreKeptInTheStoreWithAListOfKeysForEachKind()
    {
        var db = Started();
        db.SetInt("count", 5, flush: false);
        db.SetFloat("share", 0.5f, flush: false);
        db.SetBool("on", true, flush: false);
        db.SetLong("time", Big, flush: false);
        db.SetString("name", "نام", flush: true);

        var store = Preferences.Current;
        Assert.That(store.GetInt("count"), Is.EqualTo(5));
        Assert.That(store.GetFloat("share"), Is.EqualTo(0.5f));
        Assert.That(store.GetInt("on"), Is.EqualTo(1));
        Assert.That(store.GetText("time"), Is.EqualTo(BigText));
        Assert.That(store.GetText("database_int_Keys"), Is.EqualTo("count"));
        // The long stands in the list of texts, before the name because it was written first;
        // there is no list for longs.
        Assert.That(store.GetText("database_string_Keys"), Is.EqualTo("time||name"));
        Assert.That(store.Has("database_long_Keys"), Is.False);

        var again = Started();
        Assert.That(again.GetInt("count", 0), Is.EqualTo(5));
        Assert.That(again.GetFloat("share", 0), Is.EqualTo(0.5f));
        Assert.That(again.GetBool("on", false), Is.True);
        Assert.That(again.GetLong("time", 0), Is.EqualTo(Big));
        Assert.That(again.GetString("name", ""), Is.EqualTo("نام"));
        // After loading, the keys come grouped by kind (int, long, float, text, bool) and not in
        // the order of writing.
        Assert.That(again.GetKeys(), Is.EqualTo(new[] { "count", "time", "share", "name", "on" }));
    }

    [Test]
    public void AValueWrittenWithoutFlushIsThereAtTheNextStartToo()
    {
        // The first service is dropped without a flush, so the second finds the value only if it
        // reached the store at once.
        Started().SetInt("bought", 1, flush: false);
        Assert.That(Started().GetInt("bought", 0), Is.EqualTo(1));
    }

    [Test]
    public void AValueIsReadOnlyAsTheKindThatWasWritten()
    {
        var db = Started();
        db.SetInt("k", 5, flush: false);

        Assert.That(db.GetInt("k", 0), Is.EqualTo(5));
        // Asking for another kind gives the default instead of converting. One key can hold a
        // value of each kind, so the text written below leaves the 5 in place.
        Assert.That(db.GetString("k", "x"), Is.EqualTo("x"));
        Assert.That(db["k", null], Is.EqualTo(5));

        db.SetString("k", "five", flush: false);
        Assert.That(db.GetInt("k", 0), Is.EqualTo(5));
        Assert.That(db.GetString("k", "x"), Is.EqualTo("five"));
    }

    [Test]
    public void WhatWasRemovedOrHasDisappearedIsForgotten()
    {
        var db = Started();
        db.SetInt("removed", 1, flush: false);
        db.SetInt("lost", 1, flush: false);
        db.SetString("emptied", "text", flush: true);

        db.Remove("removed");
        db.SetString("emptied", null, flush: false);
        Assert.That(db.HasKey("removed") || db.HasKey("emptied"), Is.False);

        // Deletes the value behind the service's back while its key is still listed. The next
        // start has to drop the key, and with it the list that has become empty.
        Preferences.Current.Delete("lost");
        Assert.That(Started().GetKeys(), Is.Empty);
        Assert.That(Preferences.Current.Has("database_int_Keys"), Is.False);
    }

    [Test]
    public void DeletingAllEmptiesTheWholeStore()
    {
        // Written past the service, which therefore does not know the key; DeleteAll has to remove
        // it all the same.
        Preferences.Current.SetInt("another", 1);
        var db = Started();
        db.SetInt("k", 1, flush: true);
        db.DeleteAll();
        Assert.That(db.HasKey("k") || Preferences.Current.Has("k") || Preferences.Current.Has("another"), Is.False);
    }

    [Test]
    public void ListenersHearOfEveryWriteToTheirKey()
    {
        var db = Started();
        var heard = new List<object?>();
        db.AddListener("k", (_, value) => heard.Add(value));
        db.SetInt("k", 1, flush: false);
        db.SetInt("other", 2, flush: false);
        db["k"] = "three";
        // Typed setters and the indexer both reach the listener, in order of writing, while the
        // write to "other" does not.
        Assert.That(heard, Is.EqualTo(new object[] { 1, "three" }));
    }

    [Test]
    [Expects("unable to read/write")]
    public void KeysAndValuesOfOtherTypesNeedATextForm()
    {
        var db = Started();
        db["id"] = new Guid("00000000-0000-0000-0000-000000000007");
        // Keys are turned into text as well, so the long 42 has to find its value again after a
        // start.
        db.SetInt(42L, 1, flush: true);

        var again = Started();
        Assert.That(again["id", null], Is.EqualTo(new Guid("00000000-0000-0000-0000-000000000007")));
        Assert.That(again.GetInt(42L, 0), Is.EqualTo(1));
        // A plain object has no text from which it could be rebuilt, so it is refused on writing
        // and not only when the next start fails to read it.
        Assert.That(() => again["object"] = new object(), Throws.InvalidOperationException
            .With.Message.EqualTo("Can't convert object: 'System.Object' of type: 'System.Object' to a string, because: "
                + "We can't convert it back from a string! "));
    }

    [Test]
    public void ADamagedValueIsReportedAndLeftOut()
    {
        // Plants a list of two keys, of which the first names a type that cannot be found. It must
        // not keep the second, a plain text without #T#, from loading.
        Preferences.Current.SetText("database_string_Keys", "bad||good");
        Preferences.Current.SetText("bad", "x#T#Some.Type#T#Some.Library");
        Preferences.Current.SetText("good", "text");

        Assert.That(Started().GetKeys(), Is.EqualTo(new[] { "good" }));
        Assert.That(_stage.Errors, Has.Some.StartWith("[PlayerPrefsDB] Something went wrong rebuilding our object!"));
    }

    [Test]
    public void AStoreOfTextsOnlyHoldsEveryValueAsText()
    {
        var adapter = new PlayerPrefsAdapter(onlyUseStrings: true, prefix: "my_");
        adapter.SetBool("b", true, flush: false);
        adapter.SetFloat("f", 1.5f, flush: true);

        Assert.That(Preferences.Current.GetText("my_b"), Is.EqualTo("1"));
        // The prefix goes before the name of the list too, but the keys inside the list stand
        // without it.
        Assert.That(Preferences.Current.GetText("my_database_string_Keys"), Is.EqualTo("b||f"));
        Assert.That(adapter.GetBool("b", false), Is.True);
        Assert.That(adapter.GetFloat("f", 0), Is.EqualTo(1.5f));
    }

    /// <summary>
    /// Runs Awake before Start, as the service expects from its decorator. The store is left as it
    /// is, so what earlier calls wrote is there to be loaded.
    /// </summary>
    private static PersistencyService Started()
    {
        var service = new PersistencyService([new PlayerPrefsAdapter(onlyUseStrings: false, prefix: "")]);
        var started = new ServiceDecorator(service);
        started.Awake();
        started.Start();
        return service;
    }
}
