/*
 * Keeps localisation keys by category and floats a random one, translated, over an object as
 * speech. LoadShouts fills ShoutSets from a sheet by way of AddShout; GetShout picks from it, and
 * the Shout overload that takes a category passes the line on to the one that takes text. Until
 * the sheet is loaded, asking for a line reports an error and shows nothing.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Core.Sheets;
using Quillmere.Effects;
using Quillmere.Flow;

namespace Quillmere.Languages;

/// <summary>Short lines that creatures call out.</summary>
public static class Shouts
{
    public const string k_DataResourceFileName = "_Data_Shouts";

    /// <summary>The terms of each category.</summary>
    public static UberDictionary<ShoutCategoryID, List<string>> ShoutSets { get; private set; } = new(nameof(ShoutSets), nameof(Shouts));

    /// <summary>
    /// Rows are added to what is there already, so loading again without Reset in between would
    /// enter each key twice.
    /// </summary>
    public static void LoadShouts()
    {
        foreach (var row in new ExcelTextDatabase(k_DataResourceFileName).Rows)
            if (row["Category"].HasValue)
                AddShout(row["Category"].Enum<ShoutCategoryID>(), row["Loc Key"]);
    }

    public static void AddShout(ShoutCategoryID category, string locKey)
    {
        // The new list is stored and kept in terms at once, so the key added below reaches the
        // dictionary in both cases.
        if (!ShoutSets.TryGetValue(category, out var terms))
            ShoutSets.Add(category, terms = []);
        terms.Add(locKey);
    }

    /// <summary>A random line between quotes; empty, and reported, when the category has none.</summary>
    public static string GetShout(ShoutCategoryID category)
    {
        if (ShoutSets.TryGetValue(category, out var terms))
            return $"\"{ScriptLocalization.Get(Globals.RandomElement(terms))}\"";

        ErrorSink.Report($"No shout exists of category: {category}");
        return "";
    }

    public static void Shout(ShoutCategoryID category, ShoutPrefabID prefabID, DrawnObject aboveObject)
    {
        // GetShout has already reported a category without lines; the empty text only has to be
        // kept off the screen.
        if (GetShout(category) is { Length: > 0 } line)
            Shout(line, prefabID, aboveObject);
    }

    /// <summary>The words follow the one who says them.</summary>
    public static void Shout(string shoutText, ShoutPrefabID prefabID, DrawnObject aboveObject)
    {
        // The enum member's own name is the key of the template, so renaming a member breaks the
        // lookup, and then nothing is shown.
        if (PrefabDB.GetPrefab(prefabID.ToString()) is { } look)
            FloatingText.CreateOverheadSpeech(
                shoutText, look, aboveObject.PositionTopCenter, aboveObject.LocalPositionAnimTarget ?? aboveObject.SceneObject);
    }

    internal static void Reset() => ShoutSets = new(nameof(ShoutSets), nameof(Shouts));
}
