/*
 * Sells one kind of booster for premium currency, singly or in a bundle. Show picks the kind and
 * must come before a purchase; Offer then derives currency and prices from it, both for the labels
 * and for Buy, so the price shown and the price charged have one source. Buy closes the dialog
 * whether or not the player can pay.
 */
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Social;

/// <summary>
/// The order is that of pages, shifted by one: BombSelected is 2 and shows pages[1], while None
/// shows no page.
/// </summary>
public enum HWBoosterType { None, ShovelSelected, BombSelected, SwapperSelected }

/// <summary>Sells the boosters of the retired competitions. No screen opens it.</summary>
public sealed class Component_View_Modal_BoosterShop : ClosingDialog
{
    private const int InBundle = 5;
    /// <summary>
    /// Charged for either button when the type is None; both then give one shovel.
    /// </summary>
    private const int PriceWithoutChoice = 5;

    /// <summary>Header, description and offers of shovel, bomb and swapper.</summary>
    public List<SceneObject> pages = [];

    public Label singlePrice = null!;
    public Label bundlePrice = null!;

    /// <summary>
    /// None until Show is called, so Offer then falls to its last case.
    /// </summary>
    private HWBoosterType _type;

    private (CurrencyID Booster, int Single, int Bundle) Offer => _type switch
    {
        HWBoosterType.ShovelSelected => (CurrencyID.Booster_Shovel, Currencies.k_PremiumCostShovel, Currencies.k_PremiumCostBundleShovel),
        HWBoosterType.BombSelected => (CurrencyID.Booster_Bomb, Currencies.k_PremiumCostBomb, Currencies.k_PremiumCostBundleBomb),
        HWBoosterType.SwapperSelected =>
            (CurrencyID.Booster_Swapper, Currencies.k_PremiumCostSwapper, Currencies.k_PremiumCostBundleSwapper),
        _ => (CurrencyID.Booster_Shovel, PriceWithoutChoice, PriceWithoutChoice),
    };

    public void Show(HWBoosterType type)
    {
        _type = type;
        for (var i = 0; i < pages.Count; i++)
            pages[i].Active = i + 1 == (int)type;
        (singlePrice.Text, bundlePrice.Text) = (Digits.Of(Offer.Single), Digits.Of(Offer.Bundle));
        FadeIn();
    }

    public void OnPurchaseSingleClicked() => Buy(1, Offer.Single);

    public void OnPurchaseBundleClicked() => Buy(_type == HWBoosterType.None ? 1 : InBundle, Offer.Bundle);

    private void Buy(int count, int price)
    {
        if (Currencies.CanAfford(CurrencyID.Premium, price))
        {
            Currencies.Charge(CurrencyID.Premium, price);
            AudioManager.Instance.Play(AudioManager.Instance.SFX_BuyBoost);
            Currencies.Credit(Offer.Booster, count);
        }
        else
        {
            Currencies.ShowNotEnoughPremiumCurrency();
        }

        Hide();
    }
}
