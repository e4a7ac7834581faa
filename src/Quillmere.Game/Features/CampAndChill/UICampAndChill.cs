/*
 * Offers the feature's preview panel when the sight begins, unless it is locked, and waits for the
 * player's attention to be free.
 */
using Quillmere.Interface;

namespace Quillmere.Features.CampAndChill;

/// <summary>The picnic on its raft.</summary>
public sealed class UICampAndChill : SleepingSight
{
    protected override IPowerLocked Feature => CampAndChillManager.Instance;

    protected override string Headline => "Picnic/Unlocked";

    protected override void Begin()
    {
        base.Begin();
        if (!IsLocked)
            Attention.WhenFree(Introduce);
    }

    protected override void Introduce() => CampAndChillManager.Instance.OpenPreviewPanel();
}
