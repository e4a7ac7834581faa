using System.Globalization;
using System.Linq;
using System.Text.Json;
using Quillmere.Backend.Offers;
using Quillmere.Economy;
using Quillmere.Engine.Storage;
using Quillmere.Features.CampAndChill;
using Quillmere.Features.DailyRewards;
using Quillmere.Features.EventOffer;
using Quillmere.Features.Inbox;
using Quillmere.Features.MagicMerchant;
using Quillmere.Features.Portals;
using Quillmere.Features.Seasons;
using Quillmere.Features.SpinDoubleReward;
using Quillmere.Flow;
using Quillmere.Market.Purchasing;
using Quillmere.Online;
using Quillmere.Services;
using Quillmere.Social;

namespace Quillmere.Saves;

/// <summary>
/// The preferences that belong to the game, not to the device: what was paid, claimed and won in the features of the camp, and the offers. They
/// go with the game into the cloud. Whatever else lies in the preferences (who is logged in, open payments, the language) stays on its device.
/// </summary>
internal static class GamePreferences
{
    /// <summary>Their file in the text of a cloud save; an older version of the game keeps it without reading it.</summary>
    public const string FileId = "_Preferences";

    /// <summary>What was offered and bought, and how long what is on offer has still to run. They lie with the persistency service.</summary>
    private static readonly string[] _offers = [.. CRMOfferManagementService.GameKeys, EFConsts.PERSISTENCY_KEY__TIMER_MANAGER_DATA];

    public static IReadOnlyList<string> Keys { get; } =
    [
        nameof(PlayerSeasonData), nameof(PlayerPortalData), nameof(PlayerActivityData), nameof(PlayerCampAndChillData),
        .. Enum.GetValues<CapsuleType>().Select(CampAndChillManager.FreeKey),
        SpinDoubleRewardManager.LastEvent, SpinDoubleRewardManager.LastCampAndChill, SpinDoubleRewardManager.OwedKey,
        UIEventOffer.BoughtKey, UIEventOffer.WaitingKey,
        InboxController.ViewedKey, InboxController.ClaimedKey,
        .. CampVisitor.KeysOf("Merchant"), .. CampVisitor.KeysOf("SetOf3"),
        Game.PremiumLandsKey, PurchaseManager.QuizKey,
        InstagramPanel.PaidKey, TelegramPanel.PaidKey, .. RefralManager.PaidKeys,
        FriendManager.HadGiftKey, FriendManager.GiftsSentKey, FriendManager.CooldownKey,
        .. _offers, BundleService.BabyDragons, LoginManager.GameKey,
    ];

    public static byte[] Write() => JsonSerializer.SerializeToUtf8Bytes(Take());

    /// <summary>None for bytes that are no such file.</summary>
    public static Dictionary<string, string?>? Read(byte[] bytes)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string?>>(bytes);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>As they are now, those that there aren't as null.</summary>
    public static Dictionary<string, string?> Take() =>
        Keys.ToDictionary(static key => key, static key => Preferences.Current.GetText(key, null));

    /// <summary>
    /// In the place of those that there are. An older version of the game has not sent all of them: the others stay as they are here.
    /// And what is no preference of the game is not touched, whatever a server has sent.
    /// </summary>
    public static void Put(Dictionary<string, string?> values)
    {
        foreach (var key in Keys.Where(values.ContainsKey))
            Preferences.Current.SetText(key, values[key]);

        // The service has its values in memory too, and after a restart knows them only by its lists, one for each kind.
        var service = HWServices.GetDB();
        foreach (var key in _offers.Where(values.ContainsKey))
        {
            service.Remove(key);
            if (values[key] is { } text)
                service.SetString(key, text, flush: false);
        }

        if (values.TryGetValue(BundleService.BabyDragons, out var mark))
        {
            service.Remove(BundleService.BabyDragons);
            if (int.TryParse(mark, CultureInfo.InvariantCulture, out var progress))
                service.SetInt(BundleService.BabyDragons, progress, flush: false);
        }
    }
}
