namespace Quillmere.Features.Portals;

/// <summary>How far the player has brought the portal.</summary>
public sealed class PlayerPortalData
{
    /// <summary>From 0; the number of steps when the portal is complete.</summary>
    public int PortalStep { get; set => field = Math.Max(value, 0); }

    public int UpgradeItemAmount { get; set => field = Math.Max(value, 0); }

    public int ActivePortalQuest { get; set; }

    /// <summary>For each part of the quest; none until the first is drawn.</summary>
    public int[]? LastQuestAmount { get; set; }
}
