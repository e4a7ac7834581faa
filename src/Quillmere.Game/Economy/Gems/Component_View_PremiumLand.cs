/*
 * Fills and shows the panel for one islet, found by its shop name, and sells the pack that belongs
 * to it. ShowForPremiumLandId sets the pack which the purchase button later hands to Billing.
 * Until the goal is complete the button is unusable and gives a reason, and the description is the
 * locked one.
 */
using System.Linq;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;
using Quillmere.Market;

namespace Quillmere.Economy;

/// <summary>The panel that sells an islet of the camp.</summary>
public sealed class Component_View_PremiumLand : Component
{
    public Button PurchaseButton = null!;
    public Label PriceText = null!;
    public Image LandPreview = null!;
    public Label PremiumLandDescription = null!;
    public Label DiscountPercentageLabel = null!;

    private PremiumCurrencyPackDefinition? _pack;

    public string premiumLandId { get; private set; } = "";

    /// <param name="premiumLandId">"premium_land", "premium_land_2" or "premium_land_3".</param>
    /// <param name="isGoalComplete">Until then the islet can only be looked at.</param>
    public void ShowForPremiumLandId(string premiumLandId, bool isGoalComplete)
    {
        // An islet without a pack is treated like an unknown name: the panel stays as it was, with
        // any pack set earlier.
        if (Islet.All.FirstOrDefault(islet => islet.ShopName == premiumLandId) is not { Pack: { } pack } islet)
        {
            Reports.Error($"Premium land Id unknown: {premiumLandId}");
            return;
        }

        (this.premiumLandId, _pack, SceneObject.Active) = (premiumLandId, pack, true);
        PriceText.Text = OfferTexts.Money((int)LocalizeDetect.GetCostLocalize(pack)); // what is charged, in any language
        LandPreview.PictureName = islet.Picture;
        (PurchaseButton.IsUsable, PurchaseButton.Reason) = (isGoalComplete, ScriptLocalization.Get("Store/Land_NotYet"));
        PremiumLandDescription.Text = isGoalComplete
            ? ScriptLocalization.Format("Script/PremiumLand_Description", islet.Cells)
            : ScriptLocalization.Format("Script/PremiumLand_Description_Locked", islet.Cells);
        DiscountPercentageLabel.Text = OfferTexts.Discount(islet.Discount);
    }

    public void Hide() => SceneObject.Active = false;

    public void Event_HidePressed()
    {
        // Plays the sound at index 2. With fewer than three sounds the pattern doesn't match, and
        // the panel closes silently.
        if (AudioManager.Instance.SFX_Bundle_PageFlipSound is [_, _, var third, ..])
            AudioManager.Instance.Play(third);
        Hide();
    }

    public void Event_PurchaseButtonPressed()
    {
        // When purchases are refused, Billing isn't called, but the panel closes all the same.
        if (!OfferTexts.RefusesPurchases())
            Billing.TryMakePurchase(_pack!, "premium_land");
        Hide();
    }
}
