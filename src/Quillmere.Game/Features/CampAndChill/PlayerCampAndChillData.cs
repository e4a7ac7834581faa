namespace Quillmere.Features.CampAndChill;

/// <summary>How far up the ladder the player is.</summary>
public sealed class PlayerCampAndChillData
{
    public string CampAndChillId { get; set; } = "";

    /// <summary>The one being filled, from 0; the number of steps when all are done.</summary>
    public int Step { get; set => field = Math.Max(value, 0); }

    public int Points { get; set => field = Math.Max(value, 0); }

    /// <summary>So many of the last finished steps still owe their reward: it comes when the bar has shown them.</summary>
    public int UnpaidSteps { get; set => field = Math.Clamp(value, 0, Step); }

    public void Reset() => (CampAndChillId, Step, Points, UnpaidSteps) = ("", 0, 0, 0);
}
