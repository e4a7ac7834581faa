using Quillmere.Boards;
using Quillmere.Languages;

namespace Quillmere.Features;

/// <summary>A feature that opens at some dragon power, and has a meter that shows the way there.</summary>
public interface IPowerLocked
{
    bool IsUnlocked { get; }

    string GetProgressbarText();

    float GetProgressbarValue();
}

/// <summary>The words and the fill of such a meter. No power to reach means that the feature's data is missing.</summary>
public static class PowerMeter
{
    public static string Text(int? powerToUnlock) => powerToUnlock is { } power
        ? ScriptLocalization.Format("DailyReward/Description2", Math.Max(power - DrawnObject.TotalDragonPower, 0))
        : ScriptLocalization.Get("Features/Absent");

    public static float Value(int? powerToUnlock) => powerToUnlock switch
    {
        null => 0,
        <= 0 => 1,
        _ => (float)DrawnObject.TotalDragonPower / powerToUnlock.Value,
    };
}
