using System.Globalization;
using System.Numerics;
using Quillmere.Engine;

namespace Quillmere.Boards;

public sealed partial class Board
{
    /// <summary>The depth of effects for the whole board.</summary>
    public const float k_zForLevelParticles = -5;

    /// <summary>Carries meters, texts and popups that lie over the board.</summary>
    [Pending]
    public static SceneObject? InWorldUIRoot => null;

    public static Vector3 CentralParticleLocator => new(Instance.CenterX, Instance.CenterY, k_zForLevelParticles);

    public string LevelDyingParticleKey => "levelDyingParticles" + LivingCells.Count.ToString(CultureInfo.InvariantCulture);

    [Pending]
    public void TryAddLevelDyingVFX() { }

    [Pending]
    public void TryRemoveLevelDyingVFX() { }
}
