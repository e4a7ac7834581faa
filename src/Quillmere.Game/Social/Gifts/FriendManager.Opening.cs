using System.Globalization;
using System.Linq;
using System.Text.Json;
using System.Threading.Tasks;
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Storage;
using Quillmere.Online;
using Quillmere.Saves;

namespace Quillmere.Social;

// The server lets go of a gift before its answer is on the way, and the answer may never arrive. So it is noted first which gifts are being
// opened; of those without an answer, the next list of requests tells: what has left it is the player's.
public static partial class FriendManager
{
    private const string HadGiftKey = "EF_FRIEND_GIFT_EVER";

    /// <summary>Their kinds by the server's keys.</summary>
    private static Dictionary<string, string> GiftsBeingOpened
    {
        get
        {
            try
            {
                return Json.Read<Dictionary<string, string>>(Preferences.Current.GetText(OpeningKey)) ?? [];
            }
            catch (JsonException exception)
            {
                Reports.Error("The gifts that were being opened can't be read.", exception);
                return [];
            }
        }
        set => Preferences.Current.SetText(OpeningKey, value.Count > 0 ? Json.Write(value) : null);
    }

    private static string OpeningKey => $"giftsBeingOpened/{LoginManager.UserId}";

    /// <summary>Hands over what the server has let go of. The first gift ever is an egg.</summary>
    internal static DrawnObject? TakeGifts(List<HWGiftModel> gifts)
    {
        var kinds = gifts.ConvertAll(static gift => gift.GiftId);
        if (!Preferences.Current.Has(HadGiftKey))
        {
            kinds[0] = HWGiftManager.FriendDragon;
            Preferences.Current.SetInt(HadGiftKey, 1);
        }

        ForgetOpening([.. gifts.Select(static gift => gift.GiftRequestKey ?? "")]);
        return DropGiftsInCamp(kinds);
    }

    private static async Task<T> Open<T>(List<HWGiftModel> gifts, Func<Task<T>> ask) where T : IResponse
    {
        var noted = GiftsBeingOpened;
        var keys = gifts.Select(static gift => gift.GiftRequestKey ?? "").Where(key => !noted.ContainsKey(key)).ToList();
        foreach (var gift in gifts)
            noted[gift.GiftRequestKey ?? ""] = gift.GiftId ?? "";
        GiftsBeingOpened = noted;
        HWSaveLoad.SaveNow();

        _state.Openings++;
        var response = await ask();
        _state.Openings--;
        _state.OpeningsEnded++;
        if (response.Error?.IsRefusal == true)
            ForgetOpening(keys); // unless an earlier answer was lost, they are not the player's
        return response;
    }

    private static void ForgetOpening(List<string> keys)
    {
        var noted = GiftsBeingOpened;
        keys.ForEach(key => noted.Remove(key));
        GiftsBeingOpened = noted;
    }

    /// <param name="entries">All that the server lists.</param>
    /// <param name="openingsEnded">As it was when the list was asked for: an older list says nothing about a later answer.</param>
    private static void SettleOpenings(List<HWBaseRequestModelV2> entries, int openingsEnded)
    {
        if (_state.Openings > 0 || _state.OpeningsEnded != openingsEnded || GiftsBeingOpened is not { Count: > 0 } noted)
            return;

        var listed = entries.Select(static entry => entry.Id.ToString(CultureInfo.InvariantCulture)).ToHashSet();
        ForgetOpening([.. noted.Keys.Where(listed.Contains)]);
        List<HWGiftModel> gifts =
            [.. noted.Where(gift => !listed.Contains(gift.Key)).Select(static gift => new HWGiftModel(PlayerId: null, gift.Value, gift.Key))];
        if (gifts.Count > 0)
            TakeGifts(gifts);
    }

    private sealed partial class State
    {
        public int Openings;
        public int OpeningsEnded;
    }
}
