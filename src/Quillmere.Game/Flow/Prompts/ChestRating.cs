using Quillmere.Engine.Storage;

namespace Quillmere.Flow;

/// <summary>Whoever has opened a certain chest is asked once in his life whether the game is any good.</summary>
public static class ChestRating
{
    private const string OpenedKey = "ChestRateBool";
    private const string AskedKey = "ChestRateDone";

    private static Preferences Store => Preferences.Current;

    public static void ChestOpened() => Store.SetInt(OpenedKey, 1);

    /// <summary>True only for the first who asks after that.</summary>
    public static bool TryUse()
    {
        if (Store.GetInt(OpenedKey) != 1 || Store.GetInt(AskedKey) != 0)
            return false;

        Store.SetInt(AskedKey, 1);
        return true;
    }
}
