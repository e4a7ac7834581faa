using Quillmere.Core;
using Quillmere.Economy;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Interface;

/// <summary>Counts down to the next point of energy, and has it credited. Without one on the screen, energy never comes back.</summary>
public sealed class Component_EnergyAppointment : Localized
{
    public Label m_labelText = null!;
    public Label m_labelTime = null!;

    /// <summary>In place of the other two while there is no room for more.</summary>
    public Label m_labelFull = null!;

    private readonly Timer _untilNextPoint = new(0);
    private readonly Timer _untilRepaint = new(1);
    private int _shown = -1;

    /// <summary>For the developers' console, which has moved the appointment.</summary>
    public void Cheat_ApptChanged() => CashIn();

    public override void OnLocalize(bool Force) => _shown = -1;

    protected override void OnStart()
    {
        CashIn();
        Repaint();
    }

    protected override void OnStep()
    {
        _untilNextPoint.Update(Stage.Clock.Delta);
        _untilRepaint.Update(Stage.Clock.Delta);
        if (_untilRepaint.Going)
            return;

        Repaint();
        _untilRepaint.Reset();
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            CashIn();
    }

    private void CashIn()
    {
        Currencies.UpdateEnergyFromAppointment();
        _untilNextPoint.Set(Currencies.s_nextEnergyTime?.SecondsLeft ?? 0);
    }

    private void Repaint()
    {
        if (_untilNextPoint.Done)
            CashIn();

        var isFull = Currencies.IsFull(CurrencyID.Energy);
        m_labelFull.SceneObject.Active = isFull;
        m_labelText.SceneObject.Active = m_labelTime.SceneObject.Active = !isFull;
        var seconds = (int)_untilNextPoint.TimeLeft;
        var shown = seconds < 60 ? seconds : seconds - seconds % 60; // most seconds change nothing, and must not build a text
        if (isFull || shown == _shown)
            return;

        _shown = shown;
        m_labelTime.Text = _untilNextPoint.GetDisplayString(numberOfSignificantSections: 1);
    }
}
