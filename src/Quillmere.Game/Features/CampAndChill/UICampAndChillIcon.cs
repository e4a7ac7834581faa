using Quillmere.Engine;
using Quillmere.Flow;

namespace Quillmere.Features.CampAndChill;

/// <summary>
/// Shows the picnic's button with the time that is left, also to players who are still locked out. Once there, it stays until they leave.
/// </summary>
public sealed class UICampAndChillIcon : Component
{
    public SceneObject button = null!;
    public Countdown timer = null!;

    public void OpenCampAndChill() => CampAndChillManager.Instance.OpenCampAndChill();

    protected override void OnStep()
    {
        if (!Game.InAHomeArea || !CampAndChillManager.Instance.IsCampAndChillReady())
            return;

        (button.Active, Enabled) = (true, false);
        timer.RunTo(CampAndChillManager.Instance.CampAndChillData!.EndDate);
    }
}
