using System.Globalization;
using System.Numerics;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Engine.Widgets;

namespace Quillmere.Boards;

// Effects over the whole board, such as the gloom when hardly any living land is left.
public sealed partial class Board
{
    /// <summary>The depth of effects for the whole board.</summary>
    public const float k_zForLevelParticles = -5;

    /// <summary>With so many living cells or fewer, the level looks as if it dies.</summary>
    public static int k_tilesLeftAtWhichToAddLevelDyingVFX = -1;

    private SceneObject? _inWorldUIRoot;

    /// <summary>Carries meters, texts and popups that lie over the board.</summary>
    public static SceneObject? InWorldUIRoot
    {
        get
        {
            var board = Instance;
            if (board._inWorldUIRoot.IsAlive())
                return board._inWorldUIRoot;

            board._inWorldUIRoot = board.SceneObject.FindBelow<Panel>()?.SceneObject;
            if (board._inWorldUIRoot is null)
                ErrorSink.Report("Could not find a game object on the Board instance that has a UI Panel for drawing in-world UI.");
            return board._inWorldUIRoot;
        }
    }

    public static Vector3 CentralParticleLocator => new(Instance.CenterX, Instance.CenterY, k_zForLevelParticles);

    /// <summary>Each death adds an effect under the number of cells that it left, and healing back above that number removes it.</summary>
    public string LevelDyingParticleKey => "levelDyingParticles" + LivingCells.Count.ToString(CultureInfo.InvariantCulture);

    private bool IsDying => k_tilesLeftAtWhichToAddLevelDyingVFX >= LivingCells.Count;

    public void TryAddLevelDyingVFX()
    {
        if (IsDying)
            ParticleManager.AddLoopedParticlesAt(PrefabDB.kPrefabName_ParticlesLevelDying, CentralParticleLocator, LevelDyingParticleKey);
    }

    public void TryRemoveLevelDyingVFX()
    {
        if (IsDying)
            ParticleManager.RemoveLoopedParticlesFrom(PrefabDB.kPrefabName_ParticlesLevelDying, LevelDyingParticleKey,
                showErrorsIfParticlesNotThere: false);
    }

    internal static void Reset() => (A, B, C, D, AD_minus_BC) = (0, 0, 0, 0, 0);
}
