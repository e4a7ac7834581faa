using Quillmere.Engine;
using Quillmere.Services;

namespace Quillmere.Interface;

// What the player is told on coming home.
public sealed partial class InLevel_UIEventHandler
{
    public Modal_Hype? ModalHype;

    /// <summary>Tells a player what the reports of others have led to, unless they know.</summary>
    public static void CheckPulsegateReports()
    {
        var standing = HWServices.GetPulsegateService().GetUserState();
        switch (standing)
        {
            case { state: "WARNED", isInformed: false }:
                PopupManager.RemoveFromQueue("FriendHub");
                PopupManager.Show(new ModalReportReceivedDefinition(standing), PopupAdditionMode.REPLACE);
                break;
            case { state: "BANNED" or "BANNED_PERMANENTLY", isInformed: false }:
                PopupManager.Show(new ModalBanReceivedDefinition(standing), PopupAdditionMode.STACK);
                break;
        }
    }

    /// <summary>As a routine of its own: should the service fail, that is reported, and the camp opens all the same.</summary>
    private void StartModerationCheck()
    {
        StartRoutine(Check());

        static IEnumerator<Wait> Check()
        {
            yield return Wait.NextFrame;
            if (HWServices.isReady)
                CheckPulsegateReports();
        }
    }

    private void OfferHype() =>
        Attention.WhenFree(() => ModalHype?.Show(HWServices.GetCRMUserSegmentationService().GetUserSegments()));
}
