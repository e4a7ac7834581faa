/*
 * Sells the season pass through SeasonManager. Open reads the pass state and the price anew each
 * time, and Back returns to the season without buying.
 */
using Quillmere.Economy;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Market;

namespace Quillmere.Features.Seasons;

/// <summary>Says what the pass gives, and sells it.</summary>
public sealed class SeasonPassPopup : FeaturePopup
{
    public SceneObject buyButton = null!;
    public Label price = null!;

    public override PopupType Type => PopupType.SeasonPass;

    /// <summary>
    /// Does not close the popup itself: SeasonManager does so once the purchase has succeeded or
    /// failed.
    /// </summary>
    public void Buy() => SeasonManager.Instance.UnlockRoyalRewards();

    public override void Open()
    {
        base.Open();
        // A player who has the pass can still read the popup but gets no button to buy it again.
        buyButton.Active = !SeasonManager.Instance.PlayerSeasonData.IsRoyalActive;
        price.Text = OfferTexts.Money((int)ShopsManager.BuildSettings.GetPriceb(SeasonManager.SeasonID));
    }

    public void Back()
    {
        Dismiss();
        SeasonManager.Instance.OpenSeason(setPanelPos: false);
    }
}
