using Quillmere.Boards;

namespace Quillmere.Behaviours;

/// <summary>Lets dragons sleep shorter, for good.</summary>
public sealed class HWAlarmClock(string id, int timeout, int discount)
{
    public readonly string id = id;

    /// <summary>Its product in the store.</summary>
    public readonly string iapId = id;

    /// <summary>The thing that offers it.</summary>
    public readonly string prefabName = PrefabDB.kPrefabName_AlarmBonus_0;

    /// <summary>In percent.</summary>
    public readonly int sleepReduction = 15;

    /// <summary>Seconds for which its offer stays.</summary>
    public readonly int timeout = timeout;

    /// <summary>In percent.</summary>
    public readonly int discount = discount;

    /// <summary>Of the thing that offers it; empty until one does.</summary>
    public string attachedDrawnObjectGuid = "";
}
