using Quillmere.Engine;

namespace Quillmere.Features.CampAndChill;

/// <summary>Shows the button of the capsules, with a badge while the smallest is free.</summary>
public sealed class UICapsuleIcon : Component
{
    public SceneObject button = null!;
    public SceneObject freeBadge = null!;

    private static CampAndChillManager Manager => CampAndChillManager.Instance;

    public void OpenCapsules() => Manager.OpenCapsulesPopup();

    protected override void OnStep()
    {
        button.Active = Manager.IsOn() && !Manager.IsCampAndChillCapsulesLock();
        freeBadge.Active = button.Active && Manager.SecondsUntilFree(CapsuleType.Bronze) <= 0;
    }
}
