/*
 * Shows price, number of gems and length of a subscription pack, and starts the purchase only when
 * the player agrees. ShowForSubscription remembers the pack for the okay button; cancelling just
 * hides the window.
 */
using Quillmere.Boards;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market;

namespace Quillmere.Economy;

/// <summary>Asks before the pass for daily gems is bought.</summary>
public sealed class Component_View_ModalDailyPassConfirm : Component
{
    public Component_View_UITransition m_transitioner = null!;
    public Component_View_DrawnObjectIcon m_giantGemIcon = null!;
    public Label BodyText = null!;
    public Label price = null!;

    /// <summary>
    /// Null until SetInfo has run. Event_OkayClicked relies on it, so the window has to be filled
    /// before its button can be pressed.
    /// </summary>
    private PremiumCurrencyPackDefinition? _pack;

    protected override void OnStart() =>
        DrawnObject.CreateIcon_ForView(PrefabDB.kPrefabName_View_PremiumDrawnIconGem, m_giantGemIcon, anchorToBottomOfBounds: false);

    public void ShowForSubscription(PremiumCurrencyPackDefinition def)
    {
        SetInfo(def);
        m_transitioner.Show();
    }

    public void SetInfo(PremiumCurrencyPackDefinition def)
    {
        (_pack, price.Text) = (def, OfferTexts.Price(def));
        BodyText.Text = ScriptLocalization.Format("Script/Dialog_DailyGems_Confirm_Body", def.NumberOfGems, def.SubscriptionDays);
    }

    public void Event_OkayClicked()
    {
        // The pack bought is the one last given to SetInfo, the same whose price is shown.
        Billing.TryMakePurchase(_pack!, "dailyPass");
        m_transitioner.Hide();
    }

    public void Event_CancelClicked() => m_transitioner.Hide();
}
