using Quillmere.Analytics.Vendors;
using Quillmere.Core;
using Quillmere.Effects;
using Quillmere.Engine;
using Quillmere.Flow;
using Quillmere.Levels;
using Quillmere.Progress;

namespace Quillmere.Boards;

// The sum of what all objects of the level are worth in dragon power.
public partial class DrawnObject
{
    public static int TotalDragonPower
    {
        get => _registries.TotalDragonPower;
        set => _registries.TotalDragonPower = value;
    }

    public static DragonPowerHeadlineStyleID DragonPowerHeadlineStyle
    {
        get => _registries.DragonPowerHeadlineStyle;
        set => _registries.DragonPowerHeadlineStyle = value;
    }

    /// <summary>The object is part of the total.</summary>
    public bool m_dragonPowerTalliedThisLoad { get; set; }

    /// <summary>Of all outputs of the merge that this object leads.</summary>
    public int m_dragonPowerCreatedInMatch { get; set; }

    public static void AddDragonPower(int amount) => SetDragonPower(TotalDragonPower + amount);

    public static void CheatDragonPowerTo(int power)
    {
        SetDragonPower(power);
        GoalManager.DragonPowerChanged();
    }

    /// <summary>The total of the camp, from its save file while another level is loaded.</summary>
    public static int GetCampDragonPower() => Game.InAHomeArea && Game.GameState != GameStateID.LoadingLevel && TotalDragonPower > 0
        ? TotalDragonPower
        : TryGetCampDragonPower_FromSavedHomeStats();

    public static int TryGetCampDragonPower_FromSavedHomeStats()
    {
        if (LevelDataManager.LevelData[Globals.k_homeLevelID] is { } camp)
            return camp.HomeStats?.m_dragonPower ?? 0;

        ErrorSink.Report("Could not find level with ID: " + Globals.k_homeLevelID);
        return 0;
    }

    public bool ShouldCountDragonPower() => !IsOnlyShown && !IsMadeForItsRecord && Definition is { HasDragonPower: true };

    /// <summary>Adds the object to the total, once.</summary>
    public void TryTrackNewDragonPower()
    {
        if (m_dragonPowerTalliedThisLoad)
            return;

        m_dragonPowerTalliedThisLoad = true;
        if (!ShouldCountDragonPower())
            return;

        AddDragonPower(Definition.DragonPower);
        GoalManager.DragonPowerChanged();
        if (LoadedFromSave || !Game.InAHomeArea)
            return;

        Track.DragonPowerIncreased(CurrentLevel!.ID, this, TotalDragonPower);
        ThrowDragonPowerFloatingText();
    }

    /// <summary>Takes the object off the total, if it ever was part of it.</summary>
    public void ReduceDragonPower()
    {
        if (!m_dragonPowerTalliedThisLoad)
            return;

        m_dragonPowerTalliedThisLoad = false;
        if (!ShouldCountDragonPower())
            return;

        AddDragonPower(-Definition.DragonPower);
        GoalManager.DragonPowerChanged();
    }

    public void ThrowDragonPowerFloatingText()
    {
        if (DragonPowerHeadlineStyle == DragonPowerHeadlineStyleID.SpecificToEveryDragon)
            StartRoutine(ShowDragonPower());
    }

    /// <summary>Shows what the merge that this object led has gained.</summary>
    public void HandletDragonPowerDeltaForCurrentMatch(DrawnObject newObject)
    {
        var gain = m_dragonPowerCreatedInMatch - Definition.DragonPower * NumItemsUsedInMatch;
        if (gain > 0)
            Globals.Instance.Specific_ThrowDragonPowerFloatingText(newObject, gain);
    }

    private static void SetDragonPower(int power)
    {
        var before = TotalDragonPower;
        TotalDragonPower = power;
        HWEventManager.OnDragonPowerChanged(before, power);
    }

    private IEnumerator<Wait> ShowDragonPower()
    {
        const float Seconds = 4;
        yield return Wait.Seconds(Seconds);
        FloatingText.CreateDragonPowerUp(this);
    }
}
