using Quillmere.Core;
using Quillmere.Engine;

namespace Quillmere.Levels;

/// <summary>Counts the time of a challenge down.</summary>
public sealed class HWChallengeLevelController : Singleton<HWChallengeLevelController>
{
    /// <summary>-1 before a challenge has begun.</summary>
    [Pending]
    public float TimeLeftInSeconds => -1;

    [Pending]
    public int NumPurchasesMade => 0;

    /// <summary>The player is being shown how to buy time.</summary>
    [Pending]
    public bool IsShowingShopTutorial => false;

    [Pending]
    public void SetSavedData(float timeLeft, int numPurchases) { }

    [Pending]
    public void SetPaused(bool paused) { }

    /// <summary>The level is no challenge.</summary>
    [Pending]
    public void SetAsDisabled() { }

    /// <summary>The level has been won.</summary>
    [Pending]
    public void Deactivate() { }
}
