/*
 * Keeps a registry from key to running effect, shared by the whole game. The overloads that add to
 * a target build the key from the object's ID and the prefab name, while AddLoopedParticlesAt
 * takes the caller's key as it is. An effect must be removed by the same key under which it was
 * added. Find guards against doubles before Add creates and registers an effect, and TryRemove
 * takes it out and destroys it.
 */
using System.Numerics;
using Quillmere.Boards;
using Quillmere.Core;
using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Effects;

/// <summary>
/// Effects that go on until whoever began them takes them away again, by a key. The same one never runs twice on one object.
/// </summary>
public static class ParticleManager
{
    private static UberDictionary<string, SceneObject> _attached = Registry();

    public static UberDictionary<string, SceneObject> AttachedParticles => _attached;

    /// <summary>
    /// Uses the object's own GUID as ID, so the removal overload that takes a DrawnObject finds the
    /// same key.
    /// </summary>
    public static SceneObject? AddLoopedParticlesTo(string particlePrefab, DrawnObject target) =>
        AddLoopedParticlesTo(particlePrefab, target.m_localPositionAnimTarget!, target.DrawnObjectPosition, target.m_guidString);

    public static SceneObject? AddLoopedParticlesTo(string particlePrefab, SceneObject target, string uniqueObjectID) =>
        AddLoopedParticlesTo(particlePrefab, target, target.Position, uniqueObjectID);

    /// <summary>The effect moves with what the target hangs on.</summary>
    public static SceneObject? AddLoopedParticlesTo(string particlePrefab, SceneObject target, Vector3 position, string uniqueObjectID)
    {
        var key = GetKey(particlePrefab, uniqueObjectID);
        if (Find(key) is { } running)
        {
            // The running effect is handed back where it is; the new position is not applied.
            ErrorSink.Report($"Trying to add duplicate particle system {particlePrefab} to {target}");
            return running;
        }

        var particles = Add(particlePrefab, position, key);
        // The effect becomes a sibling of the target, not its child, so it follows the parent's
        // moves but not the target's own.
        particles?.SetParent(target.Parent);
        return particles;
    }

    /// <summary>
    /// The ID comes first: "42" and "Glow" give "42Glow". Whoever removes such an effect by plain
    /// key has to build it here.
    /// </summary>
    public static string GetKey(string particlePrefabName, string uniqueObjectID) => uniqueObjectID + particlePrefabName;

    public static SceneObject? AddLoopedParticlesAt(string particlePrefab, Vector3 position, string key)
    {
        if (Find(key) is not { } running)
            return Add(particlePrefab, position, key);

        ErrorSink.Report($"Trying to add duplicate particle system {particlePrefab} with key {key}");
        return running;
    }

    /// <summary>
    /// Looks up the key unchanged; the prefab name serves only the report. Effects added to a
    /// target need their full key from GetKey, or one of the overloads below.
    /// </summary>
    public static void RemoveLoopedParticlesFrom(string particlePrefab, string key, bool showErrorsIfParticlesNotThere)
    {
        if (!TryRemove(key) && showErrorsIfParticlesNotThere)
            ErrorSink.Report($"Trying to remove particle system {particlePrefab} with key: {key}, but none was found.");
    }

    public static void RemoveLoopedParticlesFrom(string particlePrefab, DrawnObject fromTarget, bool showErrorsIfParticlesNotThere) =>
        RemoveLoopedParticlesFrom(particlePrefab, fromTarget.m_localPositionAnimTarget, fromTarget.m_guidString,
            showErrorsIfParticlesNotThere);

    /// <summary>
    /// The target is only named in the report, so it may be null; prefab and ID alone find the
    /// effect.
    /// </summary>
    public static void RemoveLoopedParticlesFrom(string particlePrefab, SceneObject? fromTarget, string uniqueObjectID,
        bool showErrorsIfParticlesNotThere)
    {
        if (!TryRemove(GetKey(particlePrefab, uniqueObjectID)) && showErrorsIfParticlesNotThere)
            ErrorSink.Report($"Trying to remove particle system {particlePrefab} from {fromTarget}, but none was found.");
    }

    /// <summary>The effects go with their scene.</summary>
    public static void SceneChangeCleanup() => _attached.Clear();

    /// <summary>
    /// Puts a new registry in place, while SceneChangeCleanup empties the one in use. A reference
    /// taken earlier from AttachedParticles still points to the old one after this.
    /// </summary>
    internal static void Reset() => _attached = Registry();

    private static UberDictionary<string, SceneObject> Registry() => new("AttachedParticles", "ParticleManager");

    /// <summary>One that was destroyed with its target no longer counts.</summary>
    private static SceneObject? Find(string key) => _attached.TryGetValue(key, out var particles) ? particles.OrNone() : null;

    private static SceneObject? Add(string particlePrefab, Vector3 position, string key)
    {
        var particles = Globals.CreateFromPrefabAt(particlePrefab, position);
        // A failed creation leaves no entry, so the same key can be tried again. The indexer also
        // replaces an entry whose effect was destroyed, which Find lets through.
        if (particles is not null)
            _attached[key] = particles;
        return particles;
    }

    private static bool TryRemove(string key)
    {
        // Asks the registry and not whether the effect still lives, so an entry whose effect went
        // with its target still counts as found and is cleared without a report.
        if (!_attached.TryGetValue(key, out var particles))
            return false;

        _attached.Remove(key);
        particles.Destroy();
        return true;
    }
}
