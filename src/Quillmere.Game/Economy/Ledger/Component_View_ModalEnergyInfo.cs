/*
 * Keeps a window about energy in step with the ledger by looking at it on start and on every step.
 * UpdateState first lets Currencies credit what is due, then gathers what the labels depend on and
 * rewrites them only if that differs from last time. A refill is handed on to the dialog of
 * Currencies, which does the buying.
 */
using System.Globalization;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>Shows how much energy the player has and when there will be more, and offers to refill it.</summary>
public sealed class Component_View_ModalEnergyInfo : Component
{
    public Label EnergyCount = null!;
    public Label LabelMoreIn = null!;
    public Label EnergyCountdown = null!;

    // The same two for languages in which the time comes first.
    public Label EnergyCountdown2 = null!;
    public Label LabelMoreIn2 = null!;

    public Button ButtonRefill = null!;
    public Component_View_UITransition m_transitioner = null!;

    /// <summary>
    /// What the labels show now; null until the first update, so that one writes them in any case.
    /// </summary>
    private (int Energy, int Seconds, bool IsRightToLeft)? _shown;

    protected override void OnStart() => UpdateState();

    protected override void OnStep() => UpdateState();

    public void Event_Show() => m_transitioner.Show();

    public void Event_OkayClicked() => m_transitioner.Hide();

    public void Event_RefillClicked()
    {
        // Hides first, so the window goes even if energy has filled up meanwhile and no dialog
        // follows.
        m_transitioner.Hide();
        Currencies.ShowRefillEnergyDialog();
    }

    public void UpdateState()
    {
        // Must come before the reads below: it may change the energy, and it sets a time where
        // none was, which the next use of s_nextEnergyTime relies on.
        if (Currencies.s_nextEnergyTime is not { Going: true })
            Currencies.UpdateEnergyFromAppointment(); // the bar may take a second longer, and the countdown would pass zero

        var isFull = Currencies.IsFull(CurrencyID.Energy);
        var nextPoint = Currencies.s_nextEnergyTime!;
        // Full energy counts as 0 seconds, so a running timer causes no rewriting then. Otherwise
        // the texts change once a second: (3, 65, false) stays as it is until it becomes (3, 64,
        // false).
        var state = (Currencies.Energy, Seconds: isFull ? 0 : nextPoint.SecondsLeft, IsRightToLeft: LocalizeDetect.IsRight2Left);
        if (state == _shown)
            return;

        _shown = state;
        EnergyCount.Text = CPRConverter.GetNumberByLocalize(state.Energy.ToString(CultureInfo.InvariantCulture));
        EnergyCountdown.Text = EnergyCountdown2.Text = isFull
            ? ScriptLocalization.Get("Script/Dialog_Energy_Full")
            : nextPoint.GetDisplayStringOfCountdown(addLeadingZeros: false, numberOfSignificantSections: 2);
        LabelMoreIn.Text = LabelMoreIn2.Text = ScriptLocalization.Get("Dialogs/ChalicesInfo_MoreIn");
        ButtonRefill.IsUsable = !isFull;
        ButtonRefill.Reason = ScriptLocalization.Get("Script/Dialog_Energy_Full");

        // Both pairs hold the same texts, and just one is visible, so a change of language
        // direction only swaps them.
        EnergyCountdown.SceneObject.Active = LabelMoreIn.SceneObject.Active = !state.IsRightToLeft;
        EnergyCountdown2.SceneObject.Active = LabelMoreIn2.SceneObject.Active = state.IsRightToLeft;
    }
}
