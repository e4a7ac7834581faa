using Quillmere.Engine;

namespace Quillmere.Features.CampAndChill;

/// <summary>Shows the picnic's button with the time that is left. Once there, it stays until the player leaves.</summary>
public sealed class UICampAndChillIcon : Component
{
    public SceneObject button = null!;
    public Countdown timer = null!;

    public void OpenCampAndChill() => CampAndChillManager.Instance.OpenCampAndChill();

    protected override void OnStep()
    {
        if (!CampAndChillManager.Instance.IsOn())
            return;

        (button.Active, Enabled) = (true, false);
        timer.RunTo(CampAndChillManager.Instance.CampAndChillData!.EndDate);
    }
}
