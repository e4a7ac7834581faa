/*
 * Decides from a start count and two version strings in the preferences whether to ask for a
 * rating. CountUse raises the count until IsPromptDue turns true; callers must check that
 * themselves, since PromptIfNetworkAvailable looks only at the connection. The answer comes back
 * through OpenRatePage, Declined or RemindLater, each of which changes what IsPromptDue reads.
 */
using Quillmere.Devices;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Market;
using Quillmere.Services;

namespace Quillmere.Flow;

/// <summary>Counts the starts of the game in the preferences. Without a store a question is never due.</summary>
public sealed class RatingPrompt : IRatingPrompt
{
    private const int StartsBetweenPrompts = 5;
    private const string StartsKey = "RatingPrompt_Starts";
    private const string DeclinedKey = "RatingPrompt_DeclinedVersion";
    private const string RatedKey = "RatingPrompt_RatedVersion";

    public event Action<RatingError>? Failed;

    public static IRatingPrompt Current { get; set; } = new RatingPrompt();

    public Action? ShowPrompt { get; set; }

    /// <summary>
    /// Due from the fifth counted start. Declining leaves the count alone and blocks only the
    /// stored version, so after an update the question can be due at once.
    /// </summary>
    public bool IsPromptDue =>
        Billing.HasStore && Store.GetInt(StartsKey) >= StartsBetweenPrompts && !IsThisVersionRated
            && Store.GetText(DeclinedKey) != HWApp.AppVersion;

    public bool IsThisVersionRated => Store.GetText(RatedKey) == HWApp.AppVersion;

    private static Preferences Store => Preferences.Current;

    public void CountUse() => Store.SetInt(StartsKey, Store.GetInt(StartsKey) + 1);

    /// <summary>A moment later, when the dialog that led here has gone.</summary>
    public void PromptIfNetworkAvailable()
    {
        // ShowPrompt is read when the delay ends, so a handler set meanwhile is used, and none at
        // all means nothing happens.
        if (Device.Current.IsOnline)
            Stage.Current.Motions.Call(owner: null, afterSeconds: 0.3f, () => ShowPrompt?.Invoke());
        else
            Failed?.Invoke(RatingError.Network);
    }

    public void OpenRatePage()
    {
        if (ServiceSettings.Current.StorePage.Length == 0)
        {
            Failed?.Invoke(RatingError.AppStoreIDNotFound);
            return;
        }

        // Opening the page already counts as rated; without a page the method has returned before
        // storing anything.
        Store.SetText(RatedKey, HWApp.AppVersion);
        HWUtils.OpenEmberfoldStorePage();
    }

    public void Declined() => Store.SetText(DeclinedKey, HWApp.AppVersion);

    /// <summary>
    /// Five more starts must be counted before the question is due again.
    /// </summary>
    public void RemindLater() => Store.SetInt(StartsKey, 0);

    public void ResetCounters() => Array.ForEach([StartsKey, DeclinedKey, RatedKey], Store.Delete);

    internal static void Reset() => Current = new RatingPrompt();
}
