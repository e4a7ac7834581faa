using Quillmere.Engine;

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

    [Pending]
    public static void AddDragonPower(int amount) { }

    [Pending]
    public static void CheatDragonPowerTo(int power) { }

    /// <summary>The total of the camp, from its save file while another level is loaded.</summary>
    [Pending]
    public static int GetCampDragonPower() => 0;

    [Pending]
    public static int TryGetCampDragonPower_FromSavedHomeStats() => 0;

    [Pending]
    public bool ShouldCountDragonPower() => false;

    [Pending]
    public void TryTrackNewDragonPower() { }

    [Pending]
    public void ReduceDragonPower() { }

    [Pending]
    public void ThrowDragonPowerFloatingText() { }

    [Pending]
    public void HandletDragonPowerDeltaForCurrentMatch(DrawnObject newObject) { }
}
