using Quillmere.Interface;

namespace Quillmere.Features.CampAndChill;

/// <summary>The picnic on its raft.</summary>
public sealed class UICampAndChill : SleepingSight
{
    protected override IPowerLocked Feature => CampAndChillManager.Instance;

    protected override string Welcome => Welcomes.Picnic;

    protected override string Headline => "Picnic/Unlocked";

    protected override void Begin()
    {
        base.Begin();
        if (!IsLocked)
            Introduce();
    }

    protected override void Refresh()
    {
        base.Refresh();
        if (!IsLocked && CampAndChillManager.Instance.IsCampAndChillReady() && Welcomes.IsOwed(Welcomes.PicnicSeason)
            && Attention.TryClaimVisit(Welcome)) // in one visit with the film
            CampAndChillManager.Instance.ShowPreview();
    }

    protected override void Introduce() => CampAndChillManager.Instance.OpenPreviewPanel();
}
