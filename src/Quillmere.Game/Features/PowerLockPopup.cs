using Quillmere.Boards;
using Quillmere.Engine.Widgets;

namespace Quillmere.Features;

/// <summary>Says how much dragon power a feature still waits for.</summary>
public abstract class PowerLockPopup : FeaturePopup
{
    public Slider dragonProgress = null!;

    public void Initialize(int limit) => dragonProgress.ShowProgress(DrawnObject.GetCampDragonPower(), limit);
}
