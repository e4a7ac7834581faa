using Quillmere.Backend.RemoteConfig;
using Quillmere.Core;

namespace Quillmere.Flow;

/// <summary>The toolbox that every part of the game reaches into. Its one component hosts routines that belong to nobody else.</summary>
public sealed partial class Globals : Singleton<Globals>
{
    public const string k_homeLevelID = "Level_Home";

    /// <summary>Colours the text of plain dialogs.</summary>
    public const string k_defaultDialogTextColorRed = "[63020B]";

    /// <summary>Stands for whatever egg the level gives.</summary>
    public const string k_LEVEL_EGG = "LEVEL_EGG";

    /// <summary>For levels that give none.</summary>
    public const string k_DEFAULT_EGG = "Dragon_Crimson_0";

    /// <summary>With so many free living cells or fewer, the board is too full for another object.</summary>
    public const int k_minFreeLivingTiles = 2;

    public const int k_minFreeLivingTilesToInitiateHarvests = 3;
    public const int k_minFreeLivingTilesForBeingToCreateObjects = 5;

    public const float k_chanceOfTier2HomeEggProxyChest = 0.2f;

    private static State _state = new();

    /// <summary>How many times an egg's minimum dragon power the player needs to get it as a chest of the second tier.</summary>
    public static float k_minDragonPowerMultiplierToDropT2ProxyChest =>
        EmberfoldAppConfig.LOCKED_CHEST_TIER_CONST * EmberfoldAppConfig.LOCKED_CHEST_APPEARANCE_MULTIPLIER;

    /// <summary>The member of that name, in exact case, or of that number; the one of value 0 when there is none.</summary>
    public static T GetEnumValue<T>(string enumValue) where T : struct, Enum => enumValue.ToEnum<T>();

    public static bool IsKindOf<T>(object? obj) => obj is T;

    internal static void Reset()
    {
        ForgetTuning();
        _state = new State();
    }

    private sealed partial class State;
}
