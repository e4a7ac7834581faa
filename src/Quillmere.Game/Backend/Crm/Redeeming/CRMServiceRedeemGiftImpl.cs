/*
 * Grants or takes back the gifts that CRMService.RedeemGift hands over. The product key of each
 * waiting gift chooses between a currency change through Redemptions and a credit to the daily
 * pass.
 */
using Quillmere.Economy;
using Quillmere.Services;
using static Quillmere.Services.EFConsts;

namespace Quillmere.Backend.Crm.Redeeming;

/// <summary>Grants gifts one by one, each with a notice of the last amounts so far.</summary>
public sealed class CRMServiceRedeemGiftImpl : ICRMServiceRedeemGiftImpl
{
    /// <summary>Answers how the last known gift went.</summary>
    public bool CompleteRedeem(List<RedeemGiftData>? gifts)
    {
        // The amounts are replaced, not added up, and outlive the gift: 10 gems and then 20 coins
        // show 10 gems first, then both.
        var (gems, coins, stone, hasPass, result) = (0, 0, 0, false, false);
        foreach (var gift in gifts ?? [])
        {
            // A gift that is null, has no product or isn't waiting is passed over and leaves the
            // result as it was. With no gifts at all the result is false.
            if (gift is not { Product.Length: > 0, Status: CRMServiceConsts.Waiting })
                continue;

            switch (gift.Product)
            {
                case CRMModuleRedeeemProductKeys.GEM: result = Give(CurrencyID.Premium, gems = gift.Amount); break;
                case CRMModuleRedeeemProductKeys.EMBLEM: result = Give(CurrencyID.Emblems, coins = gift.Amount); break;
                case CRMModuleRedeeemProductKeys.STONE: result = Give(CurrencyID.Stone, stone = gift.Amount); break;
                // Answers false, with nothing charged, if the player has less than the amount.
                case CRMModuleReturnProductKeys.GEM: result = Redemptions.TakeBack(CurrencyID.Premium, gems = gift.Amount); break;
                case CRMModuleReturnProductKeys.EMBLEM: result = Redemptions.TakeBack(CurrencyID.Emblems, coins = gift.Amount); break;
                case CRMModuleReturnProductKeys.STONE: result = Redemptions.TakeBack(CurrencyID.Stone, stone = gift.Amount); break;
                case CRMModuleRedeeemProductKeys.GEM_PACK_30_DAY:
                    DailyPass.CRM_CreditDailyGemPack();
                    result = hasPass = true;
                    break;
            }

            if (result)
                HWUtils.ShowGemsAwardedPopup(gems, coins, stone, hasPass);
        }

        return result;
    }

    /// <summary>
    /// True in each case, since Redemptions.Give keeps in the camp what can't be credited.
    /// </summary>
    private static bool Give(CurrencyID currency, int amount)
    {
        Redemptions.Give(currency, amount);
        return true;
    }
}
