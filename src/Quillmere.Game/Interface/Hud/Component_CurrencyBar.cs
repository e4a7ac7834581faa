/*
 * Runs the shown number towards the player's amount and fills the slider from the shown number, so
 * the two move together. OnStart writes the amount at once; after that OnStep asks the GuiManager
 * for one step per frame. A step leads to Beat and ShowFill, a changed cap to ShowFill alone. The
 * label's text is itself the state of the count, read back and parsed for each step, so it must
 * stay a readable number.
 */
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Effects;
using Quillmere.Engine.Widgets;
using Quillmere.Flow;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>Counts one currency, and shows how full its store is. What the player collects flies to its icon.</summary>
public sealed class Component_CurrencyBar : Localized
{
    public Label m_valueLabel = null!;

    /// <summary>Behind the number: of how many.</summary>
    public Label? m_capLabel;

    public Widget m_iconSprite = null!;
    public Slider m_progressBar = null!;
    public CurrencyID m_currencyType;

    /// <summary>
    /// The cap that ShowFill last wrote; -1 differs from a cap of zero or more, and so forces a
    /// repaint in the next OnStep.
    /// </summary>
    private int _previousMax = -1;
    private string _name = "";

    public int MaxValue => Currencies.CurrencyCaps[m_currencyType];

    public int CurrencyAmount => Currencies.GetCurrencyAmount(m_currencyType);

    public override void OnLocalize(bool Force)
    {
        m_valueLabel.Text = CPRConverter.GetNumberByLocalize(CPRConverter.ToEnglishNumber(m_valueLabel.Text));
        _previousMax = -1; // the cap is written anew
    }

    protected override void OnStart()
    {
        _name = m_currencyType.ToString();
        m_valueLabel.Text = Digits.Grouped(CurrencyAmount);
        ShowFill();
    }

    protected override void OnStep()
    {
        // Falling amounts lose half of what is left per frame: from 100 to 40 the label shows 70,
        // 55, 48, 44, 42, 41, 40.
        var moved =
            GuiManager.Instance.UpdateUINumberIncrementally(m_valueLabel, CurrencyAmount, _name, decreaseStepsForNegativeDeltas: true);
        if (moved)
            Beat();
        if (moved || MaxValue != _previousMax)
            ShowFill();
    }

    private void Beat()
    {
        var icon = m_iconSprite.SceneObject;
        if (PrefabDB.s_currencyHitUIParticles.TryGetValue(m_currencyType, out var sparks))
            Globals.CreateUIParticles(sparks, icon);
        if (AudioManager.Instance.CurrencyHitUI_SFX.TryGetValue(m_currencyType, out var sound))
            AudioManager.Instance.PlayAt(sound, GuiManager.GetWorldPositionOfGUI(icon));
        Tween.PunchScale(icon, "Punch " + _name, time: 1, xyGrowth: 0.25f);
    }

    private void ShowFill()
    {
        if (_previousMax != MaxValue)
            m_capLabel?.Text = "/" + Digits.Grouped(MaxValue);
        _previousMax = MaxValue;
        if (!CPRConverter.TryReadNumber(m_valueLabel.Text, out var shown))
            ErrorSink.Report($"Error trying to convert {SceneObject.Name} number label to an int: {m_valueLabel.Text}");
        if (shown < 0)
            ErrorSink.Report($"Error in {SceneObject.Name}: amount ({shown}) is negative.");
        // An amount above the cap, such as 130 of 100, gives a full bar, and a cap of zero an
        // empty one instead of a division by zero.
        m_progressBar.Value = _previousMax > 0 ? Math.Clamp(shown, 0, _previousMax) / (float)_previousMax : 0;
    }
}
