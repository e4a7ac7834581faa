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
            HWSaveLoad.SaveArrival(); // the next run has to know it
        }

        return Preferences.Current.GetText(preference)!;
    }

    public static void Renew(string preference) => Preferences.Current.SetText(preference, Guid.NewGuid().ToString("N"));
}
