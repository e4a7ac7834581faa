/*
 * Puts a progress bar and looped particles on a cell's scene object and copies the cell's
 * deadening progress into the bar at each step. A timer of three seconds runs meanwhile: Prolong
 * restarts it, and once it is done the meter takes both effects down and destroys itself.
 */
using Quillmere.Behaviours;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;

namespace Quillmere.Boards;

/// <summary>Shows over a cell how far enemies have come with killing it; it goes when they stop.</summary>
internal sealed class DeadeningMeter : Component
{
    private const string Particles = PrefabDB.kPrefabName_ParticlesTileDeadeningInProgress;
    private const float SecondsWithoutProgress = 3;
    private const float HeightAboveCell = 0.4f;

    private readonly Timer _timeout = new(SecondsWithoutProgress);
    private Cell _cell = null!;
    private Component_ProgressMeter _bar = null!;

    /// <summary>Enemies go on.</summary>
    public void Prolong() => _timeout.Reset();

    public void Remove()
    {
        _bar.DetachProgressBar();
        // Prefab, scene object and cell ID must equal those given in OnCreate, as they are what
        // identifies the loop to end.
        ParticleManager.RemoveLoopedParticlesFrom(Particles, SceneObject, _cell.UniqueCellID, showErrorsIfParticlesNotThere: true);
        DestroyNow();
    }

    protected override void OnCreate()
    {
        _cell = Get<Cell>()!;
        _bar = SceneObject.Add<Component_ProgressMeter>();
        _bar.Init(SceneObject, PrefabDB.kPrefabName_ProgressBar_InWorld_DeadeningTile, HeightAboveCell, searchForLabelToUpdate: true);
        ParticleManager.AddLoopedParticlesTo(Particles, SceneObject, _cell.UniqueCellID);
    }

    /// <summary>
    /// Remove comes last because it detaches the bar that the first line still writes to.
    /// </summary>
    protected override void OnStep()
    {
        _bar.ProgressBarSlider?.Value = _cell.m_deadeningProgressPercent;
        _timeout.Update(Stage.Clock.Delta);
        if (_timeout.Done)
            Remove();
    }
}
