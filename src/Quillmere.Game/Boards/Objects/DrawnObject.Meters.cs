using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;
using Quillmere.Languages;

namespace Quillmere.Boards;

// The bar over an object. There is only one: hit points are not shown while another uses it.
public partial class DrawnObject
{
    private const float SecondsAfterLastHit = 6;

    private Component_ProgressMeter? _healthMeter;

    public Component_ProgressMeter? m_meter { get; set; }

    public Timer? m_meterTimeout { get; set; }

    public bool HasProgressMeter => m_meter.IsAlive();

    /// <param name="barPrefabName">The template of the bar.</param>
    /// <param name="searchForLabelToUpdate">The bar has a label.</param>
    /// <param name="verticalOffset">Above the object's top.</param>
    /// <param name="overrideRelativePosition">What the bar follows instead of the root.</param>
    /// <returns>The bar that is there already, if there is one; that is reported.</returns>
    public Component_ProgressMeter AttachProgressBar(string barPrefabName, bool searchForLabelToUpdate, float verticalOffset,
        SceneObject? overrideRelativePosition)
    {
        if (Get<Component_ProgressMeter>() is { } existing)
        {
            ErrorSink.Report($"Trying to attach a new progress meter in DrawnObject {this} but there already is one!");
            return m_meter = existing;
        }

        m_meter = SceneObject.Add<Component_ProgressMeter>();
        m_meter.Init(overrideRelativePosition ?? m_root!, barPrefabName, m_originalHeightOffsetToTop + verticalOffset,
            searchForLabelToUpdate);
        return m_meter;
    }

    public void DetachProgressBar()
    {
        m_meter.OrNone()?.DetachProgressBar();
        m_meter = null;
    }

    public Component_ProgressMeter? GetProgressBar() => m_meter.OrNone();

    /// <summary>For some seconds after the last hit. Tougher kinds have longer bars.</summary>
    public void TryShowHealthMeter()
    {
        const int ShortestBar = 100;
        if (HasProgressMeter)
            return;

        (m_meterTimeout ??= new Timer()).Set(SecondsAfterLastHit);
        _healthMeter = AttachProgressBar(PrefabDB.kPrefabName_ProgressBar_InWorld_HP_Normal, searchForLabelToUpdate: true,
            verticalOffset: 0, overrideRelativePosition: null);
        _healthMeter.CallOnUpdate((_, _) => HideHealthMeterInTime());
        if (_healthMeter.ProgressBar?.FindBelow<Widget>(includeInactive: true) is { } bar)
            bar.Width = (int)((float)Definition.StartingHP / MatchObjectDefinition.s_maxStartingHPFound * Math.Max(bar.Width - ShortestBar,
                0)) + ShortestBar;
    }

    public void UpdateHealthMeter()
    {
        if (!_healthMeter.IsAlive())
            return;

        m_meterTimeout!.Set(SecondsAfterLastHit);
        _healthMeter.ProgressBarSlider?.Value = HP / Definition.StartingHP;
        _healthMeter.OptionalLabel?.Text = DescribeHealth();
    }

    /// <summary>Who still lives has at least one point.</summary>
    private string DescribeHealth()
    {
        var left = HP is > 0.001f and < 1 ? 1 : (int)HP;
        return Digits.InReadingOrder(ScriptLocalization.Get("Script/LifeLabel"), Digits.OutOf(left, Definition.StartingHP));
    }

    private void HideHealthMeterInTime()
    {
        m_meterTimeout!.Update(Stage.Clock.Delta);
        if (m_meterTimeout.Done)
            DetachProgressBar();
    }
}
