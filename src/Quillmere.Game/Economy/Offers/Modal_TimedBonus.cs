/*
 * Offers an alarm clock for real money and counts down the time in which it can be bought. Show
 * looks up the clock's currency pack, fills the labels and sets the countdown, which OnStep then
 * runs by itself from the stage clock until it falls below zero and the dialog hides. The purchase
 * button hands the stored pack to Billing. Event_PurchaseSuccess is static and needs no open
 * dialog: it shows the thank-you popup on its own.
 */
using Quillmere.Behaviours;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Content;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;
using Quillmere.Market;

namespace Quillmere.Economy;

public enum TimedBonusType { ALARM }

/// <summary>The dialog that sells an alarm clock, while its offer lasts.</summary>
public sealed class Modal_TimedBonus : Component
{
    public Component_View_UITransition m_transitioner = null!;
    public Label m_label_header = null!;
    public Label m_label_body = null!;
    public Label m_label_objectLevel = null!;
    public Label m_label_timer_time = null!;
    public Label m_label_buttonHeader = null!;
    public Label m_label_cost = null!;
    public Label m_discountAmount = null!;
    public SceneObject m_discountBadge = null!;
    public Slider m_progressMeter = null!;
    public Component_View_DrawnObjectIcon m_drawnIcon_BonusObject = null!;

    private PremiumCurrencyPackDefinition? _pack;
    /// <summary>
    /// Both start above zero, so OnStep has a valid divisor even before Show has run.
    /// </summary>
    private float _totalSeconds = 180;
    private float _secondsLeft = 180;
    private int _secondsShown;

    protected override void OnStep()
    {
        _secondsLeft -= Stage.Clock.Delta;
        if (_secondsLeft < 0)
        {
            m_transitioner.Hide();
            return;
        }

        // The share that is left, so the meter empties: 45 of 180 seconds gives 0.25.
        m_progressMeter.Value = _secondsLeft / _totalSeconds;
        // Compares whole seconds, so 59.9 and 59.1 both count as 59 and the text is written once
        // for them. Show sets -1, which no remaining time can match here, so a newly shown offer
        // gets its text on the next step.
        if ((int)_secondsLeft != _secondsShown)
            (_secondsShown, m_label_timer_time.Text) = ((int)_secondsLeft, Timer.GetDisplayString(_secondsLeft, addLeadingZeros: false));
    }

    public static void Event_PurchaseSuccess(HWAlarmClock alarmClock)
    {
        PopupManager.Show(
            ModalGeneric1ButtonDefinition.Presets.Simple1Button(
                ScriptLocalization.Get("Script/SuccessExclamation"),
                WithBonus("Dialogs/TimedBonus_Alarm_Success_Body", HWAlarmClockManager.totalSleepReduction),
                ScriptLocalization.Get("Script/Button_Awesome"), obscureScreen: true, OfferTexts.KindOf(PrefabDB.kPrefabName_AlarmBonus_1),
                showSpinningRaysForFocalObject: true, modalClosedCallback: null, confirmCallback: null),
            PopupAdditionMode.STACK);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_PremiumPurchased);
    }

    public void Show(HWAlarmClock? alarmClock, float timeRemaining)
    {
        // Without a clock, or a pack for its iapId, nothing is changed and the dialog is not
        // opened.
        if (alarmClock is null || PremiumCurrencyPackDefinition.Find(alarmClock.iapId) is not { } pack)
            return;

        (_pack, _totalSeconds, _secondsLeft, _secondsShown) = (pack, alarmClock.timeout, timeRemaining, -1);
        var kind = OfferTexts.KindOf(PrefabDB.kPrefabName_AlarmBonus_0)!;
        m_label_header.Text = kind.Name;
        // The offer states the total the player would reach: with 10 already held and a clock
        // worth 5, the text says 15. The success popup uses the held total alone.
        m_label_body.Text =
            WithBonus("Dialogs/TimedBonus_Alarm_Offer_Body", alarmClock.sleepReduction + HWAlarmClockManager.totalSleepReduction);
        m_label_objectLevel.Text = kind.HasVisibleLevel ? kind.GetVisibleLevelText() : "";
        m_label_buttonHeader.Text = ScriptLocalization.Get("Dialogs/TimedBonus_Alarm_Offer_ButtonLabel");
        m_label_cost.Text = OfferTexts.Price(pack);
        (m_discountBadge.Active, m_discountAmount.Text) = (alarmClock.discount > 0, OfferTexts.Discount(alarmClock.discount));
        m_transitioner.Show();
        DrawnObject.CreateIcon_ForView(PrefabDB.kPrefabName_AlarmBonus_1, m_drawnIcon_BonusObject, anchorToBottomOfBounds: false);
        AudioManager.Instance.Play(AudioManager.Instance.SFX_OpenSpecialMenu);
    }

    public void Event_PurchaseButtonPressed()
    {
        // Closes first, so the notice about switched-off purchases or the store does not appear
        // over the offer.
        m_transitioner.Hide();
        if (!OfferTexts.RefusesPurchases())
            Billing.TryMakePurchase(_pack!, "Time");
    }

    public void Event_CloseButtonPressed() => m_transitioner.Hide();

    /// <summary>
    /// Puts the number in place of the {SLEEPBONUS} marker after the text is localized; a text
    /// without the marker comes back unchanged.
    /// </summary>
    private static string WithBonus([Names(ContentKind.Texts)] string term, int percent) =>
        ScriptLocalization.Get(term).Replace("{SLEEPBONUS}", Digits.Plain(percent), StringComparison.Ordinal);
}
