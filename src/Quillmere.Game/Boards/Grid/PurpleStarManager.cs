using Quillmere.Backend.RemoteConfig;
using Quillmere.Flow;

namespace Quillmere.Boards;

/// <summary>Now and then a purple star falls in place of a usual one. How often is a remote test.</summary>
public static class PurpleStarManager
{
    public const float K_CHANCE_OF_DRAGON_STAR = 0.05f;
    public const float K_FLAT_CHANCE_LOW = 0.01f;
    public const float K_FLAT_CHANCE_MID = 0.025f;
    public const float K_FLAT_CHANCE_HIGH = 0.1f;

    // By the energy that the level costs, from 1.
    public static readonly IReadOnlyList<float> K_CHALICE_BASED_LOW = [0.007f, 0.014f, 0.021f, 0.028f, 0.035f, 0.042f, 0.05f];
    public static readonly IReadOnlyList<float> K_CHALICE_BASED_MID = [0.014f, 0.028f, 0.0425f, 0.056f, 0.07f, 0.085f, 0.1f];
    public static readonly IReadOnlyList<float> K_CHALICE_BASED_HIGH = [0.03f, 0.06f, 0.09f, 0.12f, 0.15f, 0.18f, 0.21f];

    /// <summary>One roll of the dice.</summary>
    public static bool CanCreatePurpleStar() => Game.CanMakePurchase && !Game.InAnEventArea && !Game.InAChallengeArea
        && Globals.Chance(ChanceFor(EmberfoldAppConfig.PURPLE_STARS_AB_TEST, DrawnObject.CurrentLevel?.Data.EnergyCost ?? 0));

    internal static float ChanceFor(int variant, int energyCost)
    {
        var index = Math.Clamp(energyCost - 1, 0, K_CHALICE_BASED_LOW.Count - 1);
        return variant switch
        {
            1 => K_FLAT_CHANCE_LOW,
            2 => K_FLAT_CHANCE_MID,
            3 => K_FLAT_CHANCE_HIGH,
            4 => K_CHALICE_BASED_LOW[index],
            5 => K_CHALICE_BASED_MID[index],
            6 => K_CHALICE_BASED_HIGH[index],
            _ => K_CHANCE_OF_DRAGON_STAR,
        };
    }
}
