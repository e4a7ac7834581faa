using Quillmere.Engine.Storage;
using Quillmere.Saves;

namespace Quillmere.Online;

/// <summary>
/// Names the answer that this device wants from a server that gives something only once. The server repeats it until it is asked for
/// another, so one that gets lost costs nothing.
/// </summary>
internal static class AnswerKey
{
    /// <param name="preference">Keeps it until the answer has come.</param>
    public static string For(string preference)
    {
        if (!Preferences.Current.Has(preference))
        {
            Renew(preference);
            HWSaveLoad.SaveNow(); // before the question goes out: the next run has to know it
        }

        return Preferences.Current.GetText(preference)!;
    }

    /// <summary>
    /// The answer has come. False when it had come before, for the player may ask a second time while the first question is on its way.
    /// </summary>
    public static bool Settle(string preference, string? key)
    {
        if (Preferences.Current.GetText(preference) != key)
            return false;

        Preferences.Current.Delete(preference);
        return true;
    }

    public static void Renew(string preference) => Preferences.Current.SetText(preference, Guid.NewGuid().ToString("N"));
}
