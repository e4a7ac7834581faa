/*
 * Fills a dialog from the ledger for the one currency in m_currencyType; amounts are read only in
 * InitFromDefinition, so the bar does not follow later changes by itself.
 */
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Interface;
using Quillmere.Languages;

namespace Quillmere.Economy;

/// <summary>Shows how full the store of coins or of stone is.</summary>
public sealed class Component_View_ModalCurrencyInfo : Component, IModalDialog
{
    public CurrencyID m_currencyType;
    public Label Label_CurrentAmount = null!;
    public Slider Slider_CurrencyBar = null!;

    public void InitFromDefinition(ModalDialogDefinition def)
    {
        var (amount, cap) = (Currencies.CurrencyAmounts[m_currencyType], Currencies.CurrencyCaps[m_currencyType]);
        Label_CurrentAmount.Text = $"{Digits.Grouped(amount)} / {Digits.Grouped(cap)}";
        // Without the cast, 30 of 120 would give 0, not 0.25.
        Slider_CurrencyBar.Value = cap > 0 ? (float)amount / cap : 0;
    }
}
