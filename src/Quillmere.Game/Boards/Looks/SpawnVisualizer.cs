/*
 * Keeps the visible child pictures in step with the owner's m_spawnChargesLeft. OnStart finds the
 * owner and the pictures, or destroys the scene object where there is nothing to count. From then
 * on OnStep polls the owner, and destroys the scene object once the owner or its spawn component
 * is gone or the last charge is used.
 */
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Engine.Drawing;
using Quillmere.Flow;

namespace Quillmere.Boards;

/// <summary>Shows one of its pictures for each time that the object above will still spawn something.</summary>
public sealed class SpawnVisualizer : Component
{
    private readonly List<SpriteRenderer> _pictures = [];
    private DrawnObject? _owner;

    /// <summary>Shows as many pictures as there are charges left.</summary>
    public void AlignToSpawnCount()
    {
        // With 2 charges and 3 pictures, indexes 0 and 1 are shown and 2 is hidden. Needs the
        // owner that OnStart finds.
        for (var i = 0; i < _pictures.Count; i++)
            _pictures[i].SceneObject.Active = i < _owner!.m_spawnChargesLeft;
    }

    protected override void OnStart()
    {
        _owner = SceneObject.Parent?.Get<DrawnObject>();
        if (_owner is null)
        {
            KillSelf("SpawnVisualizer was not a direct child of a DrawnObject. It needs to be. Suiciding now.");
            return;
        }

        _pictures.AddRange(SceneObject.GetAllBelow<SpriteRenderer>());
        // Icons and objects outside a level or home are ordinary cases, so they pass an empty
        // reason, which KillSelf doesn't report.
        if (_pictures.Count == 0)
            KillSelf("SpawnVisualizer could not find any sprite renderers childed to it.");
        else if (_owner.IsIcon || !Game.InLevelOrHome)
            KillSelf("");
        else if (!_owner.m_spawnComponent.IsAlive() || _owner.Definition.SpawnDefinition is not { } spawns)
            KillSelf($"SpawnVisualizer was on an object that had no spawn component / definition: {_owner}");
        else if (spawns.HasInfiniteSpawns)
            KillSelf($"SpawnVisualizer was on an object that has infinite spawns: {_owner}");
    }

    protected override void OnStep()
    {
        if (!_owner.IsAlive() || !_owner.m_spawnComponent.IsAlive() || _owner.m_spawnChargesLeft == 0)
            KillSelf("");
        else if (_owner.m_spawnChargesLeft < _pictures.Count)
            AlignToSpawnCount();
    }

    private void KillSelf(string reason)
    {
        if (reason.Length > 0)
            ErrorSink.Report(reason);
        Enabled = false;
        SceneObject.Destroy();
    }
}
