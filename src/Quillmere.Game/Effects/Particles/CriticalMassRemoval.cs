using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Effects;

/// <summary>
/// Keeps a board with very many effects quick. A scene has room for so many of each type; after one more, all new ones of that type are
/// taken away as they start, until the next scene.
/// </summary>
public sealed class CriticalMassRemoval : Component
{
    public const int K_REMOVE_AT_COUNT = 15;

    private static State _state = new();

    /// <summary>What goes when there are too many floating orbs: the orb stays.</summary>
    public IdleAnimation? m_componentToRemoveForOptimization;

    /// <summary>What goes when there are too many particles.</summary>
    public SceneObject? m_objectToRemoveForOptimization;

    public MassRemovalTypeID m_removalType;

    public static IReadOnlyList<IMortal> MiscParticles => _state.MiscParticles.Members;

    public static IReadOnlyList<IMortal> ChestParticles => _state.ChestParticles.Members;

    public static IReadOnlyList<IMortal> OrbFloatingAnims => _state.OrbFloatingAnims.Members;

    protected override void OnStart() => Register();

    public static void SceneChangeCleanup() => Reset();

    public void Register()
    {
        switch (m_removalType)
        {
            case MassRemovalTypeID.MiscParticles:
                Register(_state.MiscParticles, m_objectToRemoveForOptimization, nameof(m_objectToRemoveForOptimization));
                break;
            case MassRemovalTypeID.ChestParticles:
                Register(_state.ChestParticles, m_objectToRemoveForOptimization, nameof(m_objectToRemoveForOptimization));
                break;
            case MassRemovalTypeID.OrbFloatingAnim:
                Register(_state.OrbFloatingAnims, m_componentToRemoveForOptimization, nameof(m_componentToRemoveForOptimization));
                break;
            default:
                ErrorSink.Report(
                    $"Found a CriticalMassRemoval component on {SceneObject.Name} without having a removal type set on it.");
                break;
        }
    }

    internal static void Reset() => _state = new State();

    private void Register(Budget budget, IMortal? effect, string field)
    {
        if (effect.IsAlive())
        {
            budget.Add(effect);
            return;
        }

        ErrorSink.Report($"Needed {field} to be set for the CriticalMassRemoval component on {SceneObject.Name}");
        Destroy();
    }

    private sealed class State
    {
        public readonly Budget MiscParticles = new(removesAll: true);
        public readonly Budget ChestParticles = new(removesAll: false);
        public readonly Budget OrbFloatingAnims = new(removesAll: true);
    }

    /// <param name="removesAll">When it overflows, everything in it goes, not only what comes later.</param>
    private sealed class Budget(bool removesAll)
    {
        public readonly List<IMortal> Members = [];

        private bool _isFull;

        public void Add(IMortal effect)
        {
            if (_isFull)
            {
                Remove(effect);
                return;
            }

            Members.RemoveAll(static member => !member.IsAlive()); // they were over long ago
            Members.Add(effect);
            _isFull = Members.Count > K_REMOVE_AT_COUNT;
            if (!_isFull || !removesAll)
                return;

            foreach (var member in Members)
                Remove(member);
            Members.Clear();
        }

        /// <summary>An effect is switched off as well, so that it doesn't show for its last frame.</summary>
        private static void Remove(IMortal effect)
        {
            if (effect is IdleAnimation animation)
            {
                animation.Retire();
            }
            else if (effect is SceneObject particles)
            {
                particles.Active = false;
                particles.Destroy();
            }
        }
    }
}
