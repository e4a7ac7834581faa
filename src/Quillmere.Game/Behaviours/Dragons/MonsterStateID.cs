namespace Quillmere.Behaviours;

/// <summary>What a dragon is busy with.</summary>
public enum MonsterStateID
{
    Idle,
    Attack,
    Harvest,
    Build,
    WorkOn,

    /// <summary>Carries something and puts it down.</summary>
    DropItem,

    Wander,

    // In a home, or on the way there.
    Sleep,
    Relax,
}
